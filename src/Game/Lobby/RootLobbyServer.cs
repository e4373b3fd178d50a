namespace Strivane.Game;

/// <summary>The team-up servers by lobby.</summary>
public sealed class RootLobbyServer
{
    public int status;
    public List<ClassLobbyServer> data = [];
}

/// <summary>One lobby's server, and the header that leads to it.</summary>
public sealed class ClassLobbyServer
{
    public string id = "";
    public string ur = "";
    public string header = "";
}
