namespace Strivane.Game;

/// <summary>How a result feels to whoever sits at this device.</summary>
public enum ResultMood
{
    Victory,
    Draw,
    Defeat,
}
