/*
 * Sets up the wheel popup for previews as free, resting or won, by writing the shared spin time
 * and profile before the popup is built.
 */
namespace Strivane.Game;

public sealed partial class NewSpinWheel
{
    [Preview("wheel")]
    static Node Free() => Made(timer: 0);

    /// <summary>
    /// The timer counts milliseconds, so 27,730,000 reads 07:42:10 on the clock.
    /// </summary>
    [Preview("wheel-locked")]
    static Node Resting() => Made(timer: 27_730_000);

    [Preview("wheel-won", After = 1.2f)]
    static Node Won()
    {
        Data.spinWheelActionRoot.d.earned = 600;
        var screen = Made(timer: 71_995_000);
        screen.After(0.1f, screen.ClaimRewardScreen);
        return screen;
    }

    static NewSpinWheel Made(int timer)
    {
        Profile.coins = 12450;
        Profile.cash = 86;
        Spins.Time.timer = timer;
        Spins.Time.spinAgain = 1;
        return new();
    }
}
