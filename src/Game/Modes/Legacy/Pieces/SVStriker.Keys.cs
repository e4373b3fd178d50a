using System.Numerics;

namespace Strivane.Game.Modes.Legacy;

// The keyboard's hand: the same keys as in the newer match.
public sealed partial class SVStriker
{
    readonly KeysFinger keys;

    KeysFinger NewKeysFinger() => new(
        Controller.Table.Board,
        striker: () => Controller.ToScreen(position),
        longest: static () => FullAim * aimSensitivity,
        least: () => (ReleaseRadius + BoardMeasures.StrikerRadius) * Controller.Table.UnitOnCanvas / (FullAim * aimSensitivity));

    protected override bool OnStep(Key key, bool shift)
    {
        if (key is Key.Enter or Key.Space) return keys.IsHolding && ShootByKeys();
        if (key == Key.Back) return keys.IsHolding && LetGoOfKeys();
        if (key is not (Key.Left or Key.Right or Key.Up or Key.Down)) return false;
        if (!IsOffered || (isStrikerMoving && !keys.IsHolding)) return true;
        if (keys.IsHolding)
        {
            keys.Step(key, shift);
            AimByKeys();
        }
        else if (key is Key.Left or Key.Right) Slider.Step(key == Key.Right ? 1 : -1, shift);
        else if (key == Key.Up) TakeHold();
        return true;
    }

    void TakeHold()
    {
        Slider.EndSteps();
        if (!IsWaiting) return; // there was no free spot
        isStrikerMoving = true;
        Slider.Hide();
        keys.TakeHold();
        AimByKeys();
    }

    void AimByKeys()
    {
        tapPosition = keys.Position;
        SetAimerAngle();
    }

    bool ShootByKeys()
    {
        keys.LetGo();
        svAimer.Hide();
        isStrikerMoving = false;
        PlayShot();
        return true;
    }

    bool LetGoOfKeys()
    {
        Withdraw();
        return true;
    }
}
