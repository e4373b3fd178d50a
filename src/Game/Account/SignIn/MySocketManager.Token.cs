namespace Strivane.Game;

// What it means that a call was refused with status 401.
public sealed partial class MySocketManager
{
    const int AuthorizationPriority = 100, LongestToken = 1000;

    /// <summary>The token with which a call was refused, until the line has told why; and the one that it has found to be good.</summary>
    string doubtedToken = "", provenToken = "";

    /// <summary>Whether a text from outside can be a token at all. With an absurd one no line could even be tried.</summary>
    public static bool IsToken(string text) =>
        text.Length is > 0 and <= LongestToken && text.All(static letter => letter is > ' ' and <= '~');

    /// <summary>
    /// Opens the line anew. If the token has been withdrawn, the server says so, and that leads to the sign-in.
    /// If it lets the line in, it is this copy of the game that is refused.
    /// </summary>
    public void ProveToken()
    {
        if (provenToken == Token) BarGame();
        if (Token == provenToken || Token == doubtedToken) return;
        doubtedToken = Token;
        DisconnectGlobalSocketRef();
        CreateGlobalSocketRef();
    }

    /// <summary>The line stands, so the server knows its token.</summary>
    internal void OnTokenKnown()
    {
        if (doubtedToken != Token) return;
        doubtedToken = "";
        provenToken = Token;
        BarGame();
    }

    static void BarGame() => PopupPriority.Instance?.AddPriorityState(AuthorizationPriority, PriorityPanelState.PanelAuthorization);
}
