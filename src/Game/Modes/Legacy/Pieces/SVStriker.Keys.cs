/*
 * Lets keys place, aim and shoot the striker: Slide moves it by the slider, TakeHold ends the
 * placing, AimFrom turns it, and Shoot or Withdraw ends the hold.
 */
using System.Numerics;

namespace Strivane.Game.Modes.Legacy;

// The keyboard's hand: the same keys as in the newer match.
public sealed partial class SVStriker : IKeyedStriker
{
    readonly KeysFinger keys;

    /// <summary>
    /// Once an aim is under way, the keys stay on offer only if they hold it themselves.
    /// </summary>
    bool IKeyedStriker.IsOffered => IsOnBaseline && IsAllowed && (!isStrikerMoving || keys.IsHolding);
    Vector2 IKeyedStriker.OnCanvas => Controller.ToScreen(position);
    float IKeyedStriker.LongestPull => FullAim * aimSensitivity;
    float IKeyedStriker.ShortestPull => (ReleaseRadius + BoardMeasures.StrikerRadius) * Controller.Table.Board.UnitOnCanvas;

    protected override bool OnStep(Key key, bool shift) => keys.OnKey(key, shift);

    void IKeyedStriker.Slide(int way, bool isFine) => Slider.Step(way, isFine);

    bool IKeyedStriker.TakeHold()
    {
        // Must come before IsWaiting is read: on a full baseline it skips the turn, which clears
        // IsWaiting.
        Slider.EndSteps();
        isStrikerMoving = IsWaiting; // not if there was no free spot
        if (isStrikerMoving) Slider.Hide();
        return isStrikerMoving;
    }

    void IKeyedStriker.AimFrom(Vector2 finger)
    {
        tapPosition = finger;
        SetAimerAngle();
    }

    void IKeyedStriker.Shoot()
    {
        svAimer.Hide();
        isStrikerMoving = false;
        PlayShot();
    }

    void IKeyedStriker.Withdraw() => Withdraw();
}
