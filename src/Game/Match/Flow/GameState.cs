namespace Strivane.Game;

/// <summary>The main states of a match mode.</summary>
public enum GameState
{
    Loading,
    Running,
    Pause,
    Over,
    PlayAgain,
    Completed,
}
