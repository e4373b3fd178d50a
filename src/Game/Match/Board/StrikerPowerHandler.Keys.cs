using System.Numerics;

namespace Strivane.Game;

// The keyboard's hand at the striker. It is a finger that stands on whole pixels of the window, as a mouse does: nobody aims finer by keys.
public sealed partial class StrikerPowerHandler
{
    const float Turn = 1, Pull = 0.05f, FirstPull = 0.5f, Upwards = 90;

    bool isByKeys;
    float keysAim, keysPull; // degrees anticlockwise on the screen, and a share of the longest pull

    Vector2 OnCanvas => board.GetCanvasPosition(Striker);
    float UnitOnCanvas => Vector2.Distance(board.ToCanvas(new(board.Unit, 0)), board.ToCanvas(default));

    protected override bool OnStep(Key key, bool shift)
    {
        if (key is Key.Enter or Key.Space) return isByKeys && ShootByKeys();
        if (key is not (Key.Left or Key.Right or Key.Up or Key.Down)) return false;
        if (!IsActivated || (IsPulling && !isByKeys)) return true;
        var sign = key is Key.Left or Key.Up ? 1 : -1;
        var isSideways = key is Key.Left or Key.Right;
        if (isSideways && !isByKeys) board.Placement.Step(-sign, shift);
        else if (!CanTake) return true;
        else if (isSideways) TurnAim(sign, shift);
        else if (isByKeys) PutFinger(keysAim, keysPull + sign * (shift ? Pull / 5 : Pull));
        else if (key == Key.Up) TakeHold();
        return true;
    }

    void TakeHold()
    {
        board.Placement.EndSteps();
        OnPointerEnter(OnCanvas);
        isByKeys = setDirFlag;
        if (isByKeys) PutFinger(Upwards, FirstPull);
    }

    /// <summary>By a degree, or to the next pixel that a mouse could reach.</summary>
    void TurnAim(int sign, bool isFine)
    {
        var distance = Math.Max(1, Vector2.Distance(finger, OnCanvas));
        var pixel = float.RadiansToDegrees(App.Input.Pixel / distance);
        var before = finger;
        var step = isFine ? pixel : Math.Max(Turn, pixel);
        do PutFinger(keysAim + sign * step, keysPull);
        while (finger == before);
    }

    void PutFinger(float aim, float pull)
    {
        var least = strikerPhysics.MinDistanceFromStrikerRequired / strikerPhysics.MaxDistanceFromStriker + Pull / 2;
        keysAim = aim;
        keysPull = Math.Clamp(pull, least, 1);
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(aim));
        var away = keysPull * strikerPhysics.MaxDistanceFromStriker * UnitOnCanvas;
        var pixel = App.Input.Pixel;
        var at = (OnCanvas - away * new Vector2(cos, sin)) / pixel;
        finger = new Vector2(MathF.Round(at.X), MathF.Round(at.Y)) * pixel;
    }

    // The aim glides to the finger; a shot goes where that has come to rest.
    bool ShootByKeys()
    {
        angle = CalculateAimDir(finger);
        distancefromStriker = PullOf(finger);
        OnPointerLeave(cancelByMultiTouch: Locks.IsHeld);
        return true;
    }

    /// <summary>A click on the baseline puts the striker there.</summary>
    void PlaceByClick(Touch touch)
    {
        const float still = 20;
        var isClick = App.Input.Fingers == 0 && Vector2.Distance(touch.Start, touch.Position) < still;
        if (isClick && IsActivated && CanTake) board.Placement.PutAt(board.ToWorld(touch.Position));
    }
}
