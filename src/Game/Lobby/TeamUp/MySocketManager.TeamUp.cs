namespace Strivane.Game;

public sealed partial class MySocketManager
{
    /// <summary>The last table of team-up; null before the first.</summary>
    public EventJoinGame? joinGameTeamup;

    public SocketTeamup socketTeamup => field ??= Add(new SocketTeamup(this));
    public ParallelSocketManager parallelSocketManager => field ??= Add(new ParallelSocketManager());
}
