namespace Strivane.Game.Modes.Legacy;

/// <summary>Holds a copy that is needed only while it is seen.</summary>
public sealed class SpinWheelAutoDestroy() : Node("Copy")
{
    public bool destroyOnDisable;

    protected override void OnHide()
    {
        if (destroyOnDisable) Destroy();
    }
}
