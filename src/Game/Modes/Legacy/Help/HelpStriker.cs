/*
 * Takes the aim and shot of the help scene and repeats them until the puck is pocketed. While the
 * striker is offered, OnFrame feeds the first touch to UserInputs, SetAimerAngle turns it into yaw
 * and length, and PlayShot makes power of the length. A repeated rest test then waits for both
 * pieces, sends them back and offers the striker again. A striker that falls into a net is put
 * back through PutBack.
 */
using System.Numerics;
using Strivane.Carrom.Legacy;

namespace Strivane.Game.Modes.Legacy;

/// <summary>The third step: the striker is pulled and let go, at half power at most. After a miss both pieces go back.</summary>
public sealed partial class HelpStriker(SVHelpController help)
    : HelpPiece("Striker", help, help.World.AddStriker(BoardFrame.At(0, positionZ)), CarromItemTag.Striker)
{
    public const float positionZ = -3.84f;

    const float maxAimerSize = 5, maxAimerSizeRequiredToPot = 2.5f, aimSensitivity = 50, maxPower = 1500;

    /// <summary>The yaw that pockets the puck: the hand pulls the other way.</summary>
    const float GoodYaw = 10;

    readonly HelpAimer helpAimer = new(help.Table.Board.Aimer);
    readonly HelpStrikerTrail helpStrikerTrail = new(help.Table.Board.Trail);
    float tapDistance, power;
    bool isStrikerMoving, isOffered;

    /// <summary>
    /// The place for each new try, at the end of the baseline; the body itself is made in the
    /// middle, at 0.
    /// </summary>
    static Vector3 Start => BoardFrame.At(BoardMeasures.BaselineReach, positionZ);

    LessonHand Hand => Help.helpControllerUI.HandAnimation;

    /// <summary>The striker may be taken, and the hand shows how.</summary>
    public void Offer(Lesson lesson)
    {
        isOffered = true;
        App.Input.Steps.Player = this;
        Help.helpControllerUI.Say(lesson with { More = "_Pull as the hand does, all the way." });
        Help.Table.Board.HighLighter.Show();
        PlayHand();
    }

    public void UserInputs()
    {
        if (App.Input.Touches is not [var touch, ..]) return;
        var isOnStriker = TapOnStriker(touch.Position);
        // A finger takes over from the keys, whose aim is dropped first.
        if (keys.IsHolding) Withdraw();
        // Only a touch that begins on the striker takes hold of it; one that slides onto it later
        // does nothing.
        if (touch.Phase == TouchPhase.Began && isOnStriker)
        {
            isStrikerMoving = true;
            Hand.Rest();
        }
        if (!isStrikerMoving) return;
        // A mere click counts as still on the striker, so it hides the aim and never shoots.
        isOnStriker |= touch.IsClick;
        if (isOnStriker) helpAimer.Hide();
        else SetAimerAngle(touch.Position);
        if (touch.Phase < TouchPhase.Ended) return;
        helpAimer.Hide();
        isStrikerMoving = false;
        // Let go on the striker, or broken off by the system, the pull is void and the hand shows
        // it again.
        if (touch.Phase == TouchPhase.Ended && !isOnStriker) PlayShot();
        else PlayHand();
    }

    public bool TapOnStriker(Vector2 pointer)
    {
        var point = Help.Table.Board.ToWorld(pointer);
        // Tests a ball of the striker's own size around the finger, not a point, so a touch just
        // beside it also counts.
        return Help.World.CheckSphere(BoardFrame.At(point.x, point.y), Body.radius, BodyLayers.Striker);
    }

    public void SetAimerAngle(Vector2 pointer)
    {
        // The camera's height above the board lengthens the pull but does not enter the angle,
        // which uses only X and Y.
        var pull = new Vector3(pointer - Help.ToScreen(Body.position), Help.CameraHeight - BoardFrame.Height);
        // The shot goes against the pull: X 0 and Y -80 give 90 - 90 = 0, straight ahead; X 80 and
        // Y 0 give -90.
        Body.yaw = -float.RadiansToDegrees(MathF.Atan2(pull.Y, pull.X)) - 90;
        tapDistance = Math.Min(pull.Length() / aimSensitivity, maxAimerSizeRequiredToPot);
        helpAimer.yaw = Body.yaw;
        helpAimer.SetLineLength(tapDistance);
    }

    public void PlayShot()
    {
        // Stops OnFrame from reading touches until Offer allows the next try.
        isOffered = false;
        Help.Table.Board.HighLighter.Hide();
        helpStrikerTrail.Show();
        // The longest aim gives 2.5 / 5 * 1500 = 750, half of maxPower; an aim of 1.25 gives 375.
        power = tapDistance / maxAimerSize * maxPower;
        App.Log.Info($"SetAimerAngle PlayShot: {power}");
        SetPowerOff();
    }

    public void SetPowerOff()
    {
        Body.AddForce(Body.forward * power);
        BoardSounds.Play(SoundClips.StrikerMove, power / maxPower);
        Every(0.25f, AllCoinVelocity, first: 2);
    }

    public void AllCoinVelocity()
    {
        var puck = Help.helpCoin;
        // Ends the wait only when both are still. Each piece is compared with the place where it
        // was last found moving, so slow creeping adds up and still counts. With the puck gone,
        // nothing is sent back or offered again.
        if (!puck.Alive || IsMovingStriker(Body.position) || puck.IsMovingCoin(puck.Body.position)) return;
        // Cancelled before the way back, or the test would take the returning pieces for a shot
        // and start their return anew.
        CancelAllCoinVelocity();
        helpStrikerTrail.Hide();
        Return(Start);
        // The next try is offered only when the puck has arrived.
        puck.Return(Help.coinInitialPos).Then(StartHandAnimation);
    }

    public bool IsMovingStriker(Vector3 position) => HasMoved(position);
    public void CancelAllCoinVelocity() => Cancel(AllCoinVelocity);
    public void StartHandAnimation() => Offer(Lesson.ShootAgain);

    /// <summary>It fell into a pocket.</summary>
    public void PutBack()
    {
        helpStrikerTrail.Hide();
        // Only a waiting place: the rest test, still running after a shot, later brings it to
        // Start.
        Body.position = BoardFrame.At(0, -BoardMeasures.BaselineDistance);
    }

    protected override void OnFrame(float time)
    {
        if (isOffered) UserInputs();
    }

    /// <summary>
    /// The hand moves 2 units from Start, against the direction of GoodYaw, since the pull is
    /// opposite to the shot.
    /// </summary>
    void PlayHand() => Hand.Play(part => Help.ToScreen(Start - BoardFrame.Forward(GoodYaw) * 2 * part), isLow: true);
}
