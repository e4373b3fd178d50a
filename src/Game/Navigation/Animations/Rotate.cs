namespace Strivane.Game;

/// <summary>Turns the node that it is added to about its upright axis, like a coin that is spun on a table.</summary>
public sealed class Rotate() : Node("Rotate")
{
    const float DegreesASecond = 100;

    float angle;

    protected override void OnFrame(float time)
    {
        angle = (angle + DegreesASecond * time) % 360;
        Parent!.ScaleX = Parent.ScaleY * MathF.Cos(float.DegreesToRadians(angle));
    }
}
