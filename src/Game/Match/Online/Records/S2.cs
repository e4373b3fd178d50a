namespace Strivane.Game;

/// <summary>A point on the board.</summary>
public sealed class S2
{
    public float x;
    public float z;
}
