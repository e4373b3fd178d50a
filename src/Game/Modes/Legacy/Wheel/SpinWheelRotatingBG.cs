namespace Strivane.Game.Modes.Legacy;

/// <summary>Turns what stands on it, slowly and without end.</summary>
public sealed class SpinWheelRotatingBG() : Node("RotatingBG")
{
    /// <summary>Degrees in a sixtieth of a second.</summary>
    public float rotationSpeed = 0.08f;

    protected override void OnFrame(float time) => Rotation = (Rotation + rotationSpeed * 60 * time) % 360;
}
