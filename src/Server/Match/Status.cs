namespace Strivane.Server;

/// <summary>How a match stands, and a player in it, in the words of the wire.</summary>
public static class Status
{
    public const string Waiting = "WAITING", Running = "RUNNING", Finished = "FINISHED", Destroyed = "DESTROYED";
    public const string Playing = "PLAYING", Exit = "EXIT", Won = "WON", Lost = "LOST", Draw = "DRAW";
}
