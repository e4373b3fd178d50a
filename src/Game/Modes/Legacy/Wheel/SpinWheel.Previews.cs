/*
 * Previews the wheel free, locked and won, by setting the shared timer and prize data before the
 * wheel is shown.
 */
namespace Strivane.Game.Modes.Legacy;

public sealed partial class SpinWheel
{
    [Preview("older-wheel")]
    static Node Free() => Opened(Made(timer: 0));

    [Preview("older-wheel-locked")]
    static Node Resting() => Opened(Made(timer: 27_730_000));

    [Preview("older-wheel-won")]
    static Node Won()
    {
        Data.spinWheelActionRoot.d.earned = 600;
        var screen = Made(timer: 0);
        // Waits, because OnShow switches this popup off.
        screen.After(0.4f, () => screen.wonPopup.Active = true);
        return Opened(screen);
    }

    static SpinWheel Made(int timer)
    {
        Spins.Time.timer = timer;
        Spins.Time.spinAgain = 1;
        return new();
    }
}
