namespace Strivane.Game.Modes.Practice;

/// <summary>The moments of a game for one that its reports follow.</summary>
public abstract class PracticeEvents
{
    public Signal onGameEntry { get; } = new();

    /// <summary>The result is shown.</summary>
    public Signal onGameOver { get; } = new();
    public Signal onLevelUnlock { get; } = new();
    public Signal onPlayAgain { get; } = new();

    public void RemoveAllListners()
    {
        foreach (var signal in (Signal[])[onGameEntry, onGameOver, onLevelUnlock, onPlayAgain]) signal.Clear();
    }
}
