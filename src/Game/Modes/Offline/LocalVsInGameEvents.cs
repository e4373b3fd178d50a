namespace Strivane.Game.Modes.Offline;

/// <summary>Begin and end of a match on one device.</summary>
public sealed class LocalVsInGameEvents
{
    public Signal onGameEntry { get; } = new();

    /// <summary>The result is about to be shown.</summary>
    public Signal onGameOver { get; } = new();

    public void RemoveAllListners()
    {
        onGameEntry.Clear();
        onGameOver.Clear();
    }
}
