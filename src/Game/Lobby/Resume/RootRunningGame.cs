namespace Strivane.Game;

/// <summary>A team-up game that still runs; a new record means none.</summary>
public sealed class RootRunningGame
{
    public int status;
    public ClassRunningGame data = new();
}

/// <summary>The game, its server and its state.</summary>
public sealed class ClassRunningGame
{
    public string gameId = "";
    public string url = "";
    public string status = "";
    public string header = "";
}
