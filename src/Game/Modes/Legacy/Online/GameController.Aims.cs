/*
 * Exchanges aims during a match online. InitMultiplayer calls SendStrikerData every second and
 * connects OnAim to the aims that arrive. A received aim starts a routine that glides the striker,
 * its angle and the aim line to the new values, and a newer aim stops that routine and starts from
 * where it had come to. Both directions share _SendPower as the current length of the line.
 */
using System.Numerics;

namespace Strivane.Game.Modes.Legacy;

// Online, before a shot: this player's aim is sent once a second, and the striker follows the opponent's.
public sealed partial class GameController
{
    const float mSmoothTime = 0.7f, LeastPower = 0.01f;

    /// <summary>The opponent's last aim.</summary>
    public UpdatedPosition _UpdatedPosition = new();

    Routine? mCoroutineStrikerSmooth;
    float? shownPower;

    float mRoundPosition => MathF.Round(Striker.position.Z * 1000) / 1000;
    /// <summary>
    /// Rounding to thousandths lets the exact comparison hold despite float noise: -2.0004 counts
    /// as -2. The absolute value admits the baselines of both sides.
    /// </summary>
    bool IsOnBaseline => Math.Abs(mRoundPosition) == SVStriker.positionZ;

    public void SendStrikerData()
    {
        // SendAim clears the flag, so an aim goes out again only after something has set it anew.
        if (_BSendStrikerData && _IsRealShotAvailable && IsHumansTurn && IsOnBaseline) SendAim();
    }

    public void SendStrikerForcely()
    {
        // SendAim reads this field and not the striker, so it must be refreshed first.
        _SendStrikerToServer = Striker.position;
        SendAim();
    }

    public void UpdateStrikerPos()
    {
        // A striker that is still showing the last shot must stay solid, for the nets.
        if (IsShowingShot || _IsGameOver) return;
        Striker.PhysicsOff();
        // The old routine must stop before the new one starts, or both would write the striker's
        // position.
        RemoveStrikerStripMovement();
        var aim = _UpdatedPosition.data;
        if (IsOnBaseline) mCoroutineStrikerSmooth = Run(SmoothStrikerSetOnData(Striker.position with { X = aim.x }, aim.angle, aim.power));
    }

    public IEnumerable<Wait> SmoothStrikerSetOnData(Vector3 argEndPos, float argEndAngle, float argPower)
    {
        var mSmoothStrikerStartPosition = Striker.position;
        var mSmoothStrikerStartAngle = Striker.yaw;
        // Takes the short way round: from 350 to 10 degrees the difference of -340 becomes +20.
        var turn = MathF.IEEERemainder(argEndAngle - mSmoothStrikerStartAngle, 360);
        if (argPower <= 0) Striker.svAimer.Hide();
        for (var mElapsedTime = 0f; mElapsedTime < mSmoothTime; mElapsedTime += App.FrameTime)
        {
            var part = mElapsedTime / mSmoothTime;
            // Time runs on even in frames where the striker may not be moved.
            if (IsOnBaseline && StrikerController.isOMPStrikerUpdatePosition)
            {
                Striker.position = Vector3.Lerp(mSmoothStrikerStartPosition, argEndPos, part);
                Striker.yaw = mSmoothStrikerStartAngle + turn * part;
                if (argPower > LeastPower)
                {
                    shownPower = float.Lerp(_SendPower, argPower, part);
                    Striker.svAimer.SetLineLength(shownPower.Value);
                }
            }
            yield return Wait.Frame;
        }
        // The loop ends before part reaches 1, so the exact goal is set here.
        _SendPower = argPower;
        shownPower = null;
        Striker.position = argEndPos;
        Striker.yaw = argEndAngle;
        if (argPower >= LeastPower) Striker.svAimer.SetLineLength(argPower);
    }

    /// <summary>The next smoothing goes on from the length that this one has come to.</summary>
    public void RemoveStrikerStripMovement()
    {
        Stop(mCoroutineStrikerSmooth);
        // Stopped halfway from 0.2 to 0.8, the line goes on from 0.5. With no length shown,
        // _SendPower stays.
        _SendPower = shownPower ?? _SendPower;
        shownPower = null;
    }

    void OnAim(UpdatedPosition aim)
    {
        _UpdatedPosition = aim;
        UpdateStrikerPos();
    }

    void SendAim()
    {
        var at = _SendStrikerToServer;
        Sockets.socketUpdatePosition.EmitupdatePosition(at.X, at.Z, Striker.yaw, GameProperties.OnlineGameId.GetValue(), _SendPower);
        _BSendStrikerData = false;
    }
}
