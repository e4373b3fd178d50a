namespace Strivane.Game.Modes.Offline;

/// <summary>Begin and end of a match on one device.</summary>
public sealed class LocalVsInGameEvents
{
    public Signal onGameEntry { get; } = new();

    /// <summary>The match has ended; its result follows in a moment.</summary>
    public Signal onGameOver { get; } = new();

    public void RemoveAllListners()
    {
        onGameEntry.Clear();
        onGameOver.Clear();
    }
}
