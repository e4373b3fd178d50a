/*
 * Runs the older prize wheel in a signed-in game and checks that it stops on what the server pays.
 * The constructor fixes the next slice on the server, waits until the game knows it, and swaps the
 * popup queue for one that holds only this wheel. The tests then spin it by clicks and compare
 * prize, pointer and profile.
 */
using Strivane.Game.Modes.Legacy;

namespace Strivane.Game.Tests;

/// <summary>The wheel of eight segments, put in the newer one's place.</summary>
public sealed class OlderWheelTests : IDisposable
{
    readonly World world = new();
    readonly TestGame ann;

    public OlderWheelTests()
    {
        ann = world.SignIn("Annika");
        // Set on the server, so the game must start again to fetch it. The wheel is built only
        // after index 10 has arrived, because its stop depends on it.
        ann.Change(player => player.NextSlice = 10);
        ann.StartAgain();
        ann.Until(() => Spins.Time.index == 10);
        ann.Do(() =>
        {
            PopupPriority.Instance!.Destroy();
            var panels = new Dictionary<PriorityPanelState, Func<PriorityPanel>> { [PriorityPanelState.SpinWheel] = () => new SpinWheel() };
            var popups = ann.App.Root.Add(new PopupPriority(panels));
            popups.AddPriorityState(1, PriorityPanelState.SpinWheel);
        });
    }

    public void Dispose() => world.Dispose();

    [Fact]
    public void It_stops_on_what_the_server_pays_spins_once_more_and_then_rests()
    {
        var coins = ann.Player.Coins;
        ann.Click("CenterButton");
        ann.Wait(1);
        ann.Back();
        Assert.Equal(("1,000", "1,000", coins + 1000), (ann.Read("coinsWon"), AtPointer(), ann.Profile.coins));

        ann.Click("SpinAgainBtnRoot/Button");
        // The first prize must be gone while the wheel turns again, or the next line would read
        // the old amount.
        Assert.Null(ann.Shown("coinsWon"));
        Assert.Equal(ann.Read("coinsWon"), AtPointer());
        Assert.Equal(1, world.Asked("/claim_spin_wheel_again"));
        Assert.Equal((ann.Player.Coins, ann.Player.Cash), (ann.Profile.coins, ann.Profile.cash));

        ann.Click("closeButton");
        Assert.StartsWith("19:59:", ann.Read("timeRemaining"));
        Assert.Null(ann.Shown("SpinAgainBtnRoot"));
        ann.Back();
        ann.UntilPopupsAreGone();
    }

    [Fact]
    public void A_claim_that_fails_shows_no_prize_and_lets_the_player_go()
    {
        // The answer is an error page and not the expected data. The wheel must show no prize and
        // must not hold the player.
        world.Switches.Answer("/claim_spin_wheel", 502, "<!DOCTYPE html>");
        ann.Click("CenterButton");
        ann.Wait(9);
        Assert.Null(ann.Shown("coinsWon"));
        ann.Back();
        ann.UntilPopupsAreGone();
    }

    /// <summary>
    /// The label with the greatest canvas Y counts as being under the pointer. Read it only when
    /// the wheel rests.
    /// </summary>
    string AtPointer() => ann.Do(() => ann.Shown("TextRoot")!.Children.MaxBy(label => label.CanvasMiddle.Y)!.FindDown<Label>()!.Text);
}
