namespace Strivane.Game;

/// <summary>The online lobby list as the server answers it.</summary>
public sealed class OnlineLobbyRoot
{
    public int s;
    public string m = "";
    public OnlineLobbyItems d = new();
}

/// <summary>A version of the lobby list.</summary>
public sealed class OnlineLobbyItems
{
    public int version;
    public List<OnlineLobbyItem> values = [];
}
