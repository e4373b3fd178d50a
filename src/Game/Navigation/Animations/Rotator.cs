namespace Strivane.Game;

/// <summary>Turns the node that it is added to clockwise. Its step is that of sixty frames a second, whatever the screen's rate.</summary>
public class Rotator(string name = "Rotator") : Node(name)
{
    const float Frames = 60;

    /// <summary>Degrees, anticlockwise.</summary>
    protected virtual float Step => -3;

    protected override void OnFrame(float time) => Parent!.Rotation = (Parent.Rotation + Step * Frames * time) % 360;
}
