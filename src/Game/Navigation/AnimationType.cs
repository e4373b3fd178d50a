namespace Strivane.Game;

/// <summary>How one panel of the main menu gives way to another.</summary>
public enum AnimationType
{
    SCALE,
    LEFTENTRY,
    TOPENTRY,
}
