/*
 * Runs a prize wheel whose stop is fixed on the server before the game turns it. Timer picks a
 * slice, keeps it in NextSlice and tells the game. The claim calls each pass a gate of their own
 * (the time, the daily allowance or the granted spins) and end in Spin, which pays only if the
 * game names that slice, and then clears it. So each spin needs a Timer call before it.
 */
namespace Strivane.Server;

/// <summary>The wheel: a free spin every 20 hours, and one more a day for a video. The server chooses where it stops.</summary>
sealed class SpinWheel(GameServer server) : Feature(server)
{
    const string Again = "spin again";

    static Slice[] Slices => Tables.Read<Slice[]>("SpinWheelJson", "d.values");
    static Limits Rules => Tables.Read<Limits>("rules", "wheel");

    public override void Open()
    {
        Post("/spin_wheel_timer", Timer);
        Post("/claim_spin_wheel", Claim);
        Post("/claim_spin_wheel_again", SpinAgain);
        Post("/claim_spin_wheel_again_reward", SpinGranted);
    }

    // The slice stays chosen until it is spun: asking again brings no better one.
    object Timer(Player player, Form form)
    {
        // The range is checked because the table may have shrunk since the choice: a stored 9 is
        // no slice of a wheel with 8, so a new one is drawn.
        if (player.NextSlice == null || player.NextSlice >= Slices.Length) player.NextSlice = Dice.Source.Next(Slices.Length);
        return new { timer = Clocks.MillisecondsUntil(FreeSpinAt(player), Now), index = player.NextSlice, spinAgain = AgainLeft(player) };
    }

    object Claim(Player player, Form form)
    {
        // The flag counts only while the free spin isn't due. Once it is due, the free spin goes
        // first and the daily allowance stays untouched.
        var isAgain = Now < FreeSpinAt(player) && form.Flag("spinAgain");
        return isAgain ? SpinAgain(player, form) : SpinFree(player, form);
    }

    object SpinFree(Player player, Form form)
    {
        if (Now < FreeSpinAt(player)) throw new Refused("no free spin");
        player.FreeSpinAt = Now.AddHours(Rules.HoursBetweenFreeSpins);
        return Spin(player, form);
    }

    object SpinAgain(Player player, Form form) =>
        player.Draw(Again, 1, Rules.VideoSpinsADay, Today) > 0 ? Spin(player, form) : throw new Refused("no more spins today");

    object SpinGranted(Player player, Form form) =>
        player.GrantedSpins-- > 0 ? Spin(player, form) : throw new Refused("no spin was granted");

    object Spin(Player player, Form form)
    {
        var index = form.Int("index", min: 0, max: Slices.Length - 1);
        // NextSlice is null until Timer has chosen, and no index equals null, so a spin without a
        // choice is refused here too.
        if (index != player.NextSlice) throw new Refused("the wheel stops elsewhere");
        var earned = Slices[index].Val;
        // Type 0 pays in coins, any other in cash.
        var isCash = Slices[index].Type != 0;
        var (coins, cash) = isCash ? (0, earned) : (earned, 0);
        player.Pay("wheel", coins, cash);
        player.Spins++;
        player.OfferDouble("spinWheelReward", player.Spins, coins, cash);
        player.NextSlice = null;
        return new
        {
            earned,
            spin = player.Spins,
            coins = Live.Coins,
            cash = isCash ? Live.Cash : (object)0,
            diamonds = 0,
            spinAgain = AgainLeft(player),
            spinWheelAgainRewardCount = player.GrantedSpins,
        };
    }

    DateTime FreeSpinAt(Player player) => Clocks.Due(player.FreeSpinAt, Now, TimeSpan.FromHours(Rules.HoursBetweenFreeSpins));
    long AgainLeft(Player player) => player.Left(Again, Rules.VideoSpinsADay, Today);

    sealed record Slice(int Val, int Type);
    sealed record Limits(double HoursBetweenFreeSpins, int VideoSpinsADay);
}
