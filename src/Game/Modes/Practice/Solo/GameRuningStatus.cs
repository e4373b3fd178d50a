namespace Strivane.Game.Modes.Practice;

/// <summary>How a game for one stands, as its HUD knows it. <see cref="Over"/> and <see cref="Completed"/> are final.</summary>
public enum GameRuningStatus
{
    None,
    Running,
    Paused,
    Over,
    Completed,
}
