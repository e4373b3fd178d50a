namespace Strivane.Carrom;

/// <summary>From which side the board is looked at; whoever draws it listens.</summary>
public sealed class CameraManager(Engine engine)
{
    public Action<float>? onCameraRotation;

    /// <summary>Degrees about the board's centre; 0 sees the first seat at the bottom.</summary>
    public float angleY { get; private set; }

    public void SetCameraRotation(float angleY)
    {
        engine.log?.Invoke($"SetCam SetCameraRotation {angleY}");
        this.angleY = angleY;
        onCameraRotation?.Invoke(angleY);
    }
}
