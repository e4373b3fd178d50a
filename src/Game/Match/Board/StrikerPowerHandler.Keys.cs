using System.Numerics;

namespace Strivane.Game;

// The keyboard's hand at the striker, and the click that places it.
public sealed partial class StrikerPowerHandler : IKeyedStriker
{
    readonly KeysFinger keys;

    bool IKeyedStriker.IsOffered => IsActivated && (!IsPulling || keys.IsHolding);
    Vector2 IKeyedStriker.OnCanvas => board.GetCanvasPosition(Striker);
    float IKeyedStriker.LongestPull => strikerPhysics.MaxDistanceFromStriker * board.UnitOnCanvas;
    float IKeyedStriker.ShortestPull => strikerPhysics.MinDistanceFromStrikerRequired * board.UnitOnCanvas;

    protected override bool OnStep(Key key, bool shift) => keys.OnKey(key, shift);

    void IKeyedStriker.Slide(int way, bool isFine) => board.Placement.Step(way, isFine);

    bool IKeyedStriker.TakeHold()
    {
        if (!CanTake) return false;
        board.Placement.EndSteps();
        OnPointerEnter(board.GetCanvasPosition(Striker));
        return setDirFlag;
    }

    void IKeyedStriker.AimFrom(Vector2 at) => finger = at;

    // The aim glides to the finger; a shot goes where that has come to rest.
    void IKeyedStriker.Shoot()
    {
        angle = CalculateAimDir(finger);
        distancefromStriker = PullOf(finger);
        OnPointerLeave(cancelByMultiTouch: Locks.IsHeld);
    }

    void IKeyedStriker.Withdraw() => Cancel();

    /// <summary>
    /// A click on the baseline puts the striker there. One on the striker itself leaves it where it is, also if the hand slips.
    /// </summary>
    void PlaceByClick(Touch touch)
    {
        var isStill = App.Input.Fingers == 0 && Vector2.Distance(touch.Start, touch.Position) < Touch.Still;
        if (!isStill || !IsActivated || !CanTake) return;
        var spot = board.ToWorld(touch.Start);
        if (Vec2.Distance(spot, Striker.ipos) > BoardMeasures.StrikerRadius) board.Placement.PutAt(spot);
    }
}
