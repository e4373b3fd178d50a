namespace Strivane.Game;

/// <summary>Google's own window for signing in.</summary>
public interface IGoogleSignIn
{
    void SignIn(GoogleSignInConfiguration configuration, Action<GoogleSignInResult> answer);

    /// <summary>Without a window, as whoever has signed in before.</summary>
    void SignInSilently(GoogleSignInConfiguration configuration, Action<GoogleSignInResult> answer);

    void SignOut();

    /// <summary>Signs out, and takes back what the game was allowed.</summary>
    void Disconnect();
}

/// <summary>What the game asks Google for.</summary>
public sealed record GoogleSignInConfiguration(string WebClientId, bool RequestIdToken, bool UseGameSignIn);

/// <summary>A user, or a fault; with neither, the player has closed the window.</summary>
public sealed record GoogleSignInResult(GoogleUser? User = null, string Status = "", string Message = "");
