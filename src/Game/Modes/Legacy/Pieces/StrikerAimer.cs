namespace Strivane.Game.Modes.Legacy;

/// <summary>The aim of the older striker, drawn by the board's own arrow.</summary>
public sealed class StrikerAimer(BaseController controller, SVStriker striker)
{
    SVAimer Arrow => controller.Table.Board.Aimer;

    public bool IsShowing => Arrow.IsShowing;

    /// <summary>Shows an aim in the direction that the striker faces. Online the own one is streamed to the opponent.</summary>
    /// <param name="length">Up to <see cref="SVStriker.FullAim"/>.</param>
    public void SetLineLength(float length)
    {
        Arrow.Show(striker.yaw - 90, length / SVStriker.FullAim * BoardMeasures.FullPull);
        if (controller is GameController { IsOnline: true, _IsRealShotAvailable: true } match) match.StreamAim(length);
    }

    public void Hide() => Arrow.Show(0, 0);
}
