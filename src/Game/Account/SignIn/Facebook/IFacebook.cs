namespace Strivane.Game;

/// <summary>Facebook's sign-in, its Graph and its invitations.</summary>
public interface IFacebook
{
    bool IsInitialized { get; }

    /// <summary>Null while nobody is logged in.</summary>
    FacebookToken? CurrentAccessToken { get; }

    /// <summary>The player has closed the last login's window: it hasn't failed.</summary>
    bool WasCanceled { get; }

    /// <summary>The link by which the game was started; empty without one.</summary>
    string AppLink { get; }

    /// <param name="done">Told when it has tried.</param>
    /// <param name="hideGame">Told false when a window of Facebook's covers the game, and true when the game is shown again.</param>
    void Init(Action done, Action<bool> hideGame);

    void LogInWithReadPermissions(IReadOnlyList<string> permissions, Action done);
    void LogOut();
    void API(string path, HttpMethod method, Action<FacebookResult> answer);
    void AppRequest(FacebookInvite invite, Action<FacebookResult> answer);
}

/// <summary>Who is logged in, and what they have allowed.</summary>
public sealed record FacebookToken(string UserId, string TokenString, IReadOnlyList<string> Permissions);

/// <summary>An answer's JSON, or what went wrong.</summary>
public sealed record FacebookResult(string RawResult = "", string Error = "");

/// <summary>An invitation to the game; the filter says whom the player may choose.</summary>
public sealed record FacebookInvite(string Title, string Message, string Filter = "", string Data = "");
