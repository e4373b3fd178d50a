namespace Strivane.Game.Modes.Legacy;

// The computer's hand: it thinks, places the striker, draws its aim, and shoots.
public sealed partial class SVStriker
{
    const float aimSmoothTime = 0.7f;

    Routine? coroutineComputerAimerSmooth;

    /// <summary>Without a shot the striker stays where it is, and the turn passes.</summary>
    public IEnumerable<Wait> ComputerShot()
    {
        yield return Wait.Seconds(1);
        var shot = SVAI.instance?.GetShot();
        if (shot != null)
        {
            yaw = shot.angle;
            MoveSVStrikerForComp(position, position with { X = shot.posX }, 1);
        }
        yield return Wait.Seconds(1.5f);
        Stop(coroutineComputerAimerSmooth);
        if (shot != null) coroutineComputerAimerSmooth = Run(ComputerAimerSmooth(shot.force * FullAim / shot.maxForce));
        yield return Wait.Seconds(1.3f);
        svAimer.Hide();
        Shoot(shot?.force ?? 0);
        Match?.CompStrikerForce();
    }

    public IEnumerable<Wait> ComputerAimerSmooth(float argTarget)
    {
        for (var aimElapseTime = 0f; aimElapseTime < aimSmoothTime; aimElapseTime += App.FrameTime)
        {
            svAimer.SetLineLength(argTarget * aimElapseTime / aimSmoothTime);
            yield return Wait.Frame;
        }
        svAimer.SetLineLength(argTarget);
    }
}
