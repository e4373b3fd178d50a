using System.Numerics;

namespace Strivane.Game;

// The keyboard's hand at the striker, and the click that places it.
public sealed partial class StrikerPowerHandler
{
    readonly KeysFinger keys;

    KeysFinger NewKeysFinger() => new(
        board,
        striker: () => board.GetCanvasPosition(Striker),
        longest: () => strikerPhysics.MaxDistanceFromStriker * Vector2.Distance(board.ToCanvas(new(board.Unit, 0)), board.ToCanvas(default)),
        least: static () => strikerPhysics.MinDistanceFromStrikerRequired / strikerPhysics.MaxDistanceFromStriker);

    protected override bool OnStep(Key key, bool shift)
    {
        if (key is Key.Enter or Key.Space) return keys.IsHolding && ShootByKeys();
        if (key is not (Key.Left or Key.Right or Key.Up or Key.Down)) return false;
        if (!IsActivated || (IsPulling && !keys.IsHolding)) return true;
        if (keys.IsHolding) TurnByKeys(key, shift);
        else if (key is Key.Left or Key.Right) board.Placement.Step(key == Key.Right ? 1 : -1, shift);
        else if (key == Key.Up && CanTake) TakeHold();
        return true;
    }

    void TakeHold()
    {
        board.Placement.EndSteps();
        OnPointerEnter(board.GetCanvasPosition(Striker));
        if (!setDirFlag) return;
        keys.TakeHold();
        finger = keys.Position;
    }

    void TurnByKeys(Key key, bool isFine)
    {
        if (!CanTake) return;
        keys.Step(key, isFine);
        finger = keys.Position;
    }

    // The aim glides to the finger; a shot goes where that has come to rest.
    bool ShootByKeys()
    {
        angle = CalculateAimDir(finger);
        distancefromStriker = PullOf(finger);
        OnPointerLeave(cancelByMultiTouch: Locks.IsHeld);
        return true;
    }

    /// <summary>A click on the baseline puts the striker there, unless it already lies under the pointer.</summary>
    void PlaceByClick(Touch touch)
    {
        var isStill = App.Input.Fingers == 0 && Vector2.Distance(touch.Start, touch.Position) < Touch.Still;
        if (!isStill || !IsActivated || !CanTake) return;
        var spot = board.ToWorld(touch.Position);
        if (Vec2.Distance(spot, Striker.ipos) > BoardMeasures.StrikerRadius) board.Placement.PutAt(spot);
    }
}
