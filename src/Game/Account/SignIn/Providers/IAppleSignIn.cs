namespace Strivane.Game;

/// <summary>Apple's own window for signing in.</summary>
public interface IAppleSignIn
{
    void SignIn(Action<AppleUser> answer);
}
