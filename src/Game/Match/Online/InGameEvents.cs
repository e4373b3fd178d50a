namespace Strivane.Game;

/// <summary>Begin and end of an online match, for those who report on it.</summary>
public class InGameEvents
{
    /// <summary>True for a match that is resumed.</summary>
    public Signal<bool> onGameStart { get; } = new();

    /// <summary>The player gives the match up.</summary>
    public Signal onGameExit { get; } = new();

    /// <summary>The result is about to be shown.</summary>
    public Signal onGameOver { get; } = new();

    /// <summary>An emoji is shown, whoever has sent it: its id.</summary>
    public Signal<int> onEmojiSent { get; } = new();

    public void RemoveAllListners()
    {
        onGameStart.Clear();
        onGameExit.Clear();
        onGameOver.Clear();
        onEmojiSent.Clear();
    }
}
