namespace Strivane.Game.Modes.Legacy;

/// <summary>The aim in the help scene, drawn by the board's own arrow.</summary>
public sealed class HelpAimer(SVAimer arrow)
{
    public float yaw;

    float length;

    public void Show() => arrow.Show(yaw - 90, length / SVStriker.FullAim * BoardMeasures.FullPull);
    public void Hide() => arrow.Show(0, 0);

    public void SetLineLength(float argDistance)
    {
        length = argDistance;
        Show();
    }
}
