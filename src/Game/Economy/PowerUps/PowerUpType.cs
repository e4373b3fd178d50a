namespace Strivane.Game;

/// <summary>The power-ups; their numbers are the category of the server calls.</summary>
public enum PowerUpType
{
    NONE = -1,
    GOD_FINGER,
    POWDER,
    ASSISTANCE,
    LASER_LINE,
}
