namespace Strivane.Game;

/// <summary>The answer to every kind of login; the message tells a provider's first one.</summary>
public sealed class GuestLoginToServer
{
    public int status;
    public ResponseData d = new();
    public string m = "";
    public int f;
}

/// <summary>Who the player is to the server.</summary>
public sealed class ResponseData
{
    public string s_access_token = "";
    public string _id = "";
}
