namespace Strivane.Game;

/// <summary>The answer to every kind of login; the message tells a provider's first one.</summary>
public sealed class GuestLoginToServer
{
    public int status;
    public ResponseData d = new();
    public string m = "";
    public int f;

    /// <summary>The server has had too many such calls, and takes them again a moment later.</summary>
    public bool MustWait => f == 1;
}

/// <summary>Who the player is to the server.</summary>
public sealed class ResponseData
{
    public string s_access_token = "";
    public string _id = "";
}
