namespace Strivane.Game;

/// <summary>Stands in for Apple on desktops: refuses, unless another answer is chosen; null gives none at all.</summary>
public sealed class LocalAppleSignIn : IAppleSignIn
{
    public AppleUser? Answer { get; set; } = new(error: "Apple can't be asked here");

    public void SignIn(Action<AppleUser> answer)
    {
        if (Answer is { } user)
            answer(user);
    }
}
