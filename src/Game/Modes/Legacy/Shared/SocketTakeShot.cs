namespace Strivane.Game;

/// <summary>A shot of the older match has no event of its own: the last aim and the report tell it.</summary>
public sealed class SocketTakeShot
{
    public void EmitTakeShot(float angle, float force, float x, float z) { }
}
