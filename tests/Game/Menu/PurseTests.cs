/*
 * Compares two figures that may differ for a while: the balance in the profile and the number that
 * the purse shows. `Purse` changes both, the profile at once and the label by counting up, while
 * `Balance` writes the profile directly. `CoinAnimator` holds a reward back from the label until
 * its coins have landed, and reports the end through `onCoinAnimationComplete`. The tests stop the
 * clock in the middle of a count or a flight and again after it, where the label must agree with
 * the profile.
 */
using System.Numerics;

namespace Strivane.Game.Tests;

/// <summary>The purse, and the coins that fly into it.</summary>
public class PurseTests
{
    const string Coins = "UIMainMenuHeader/Coin", Cash = "UIMainMenuHeader/Cash";

    static UIMainMenuHeader Purse => ItroGameController.GetInstance()!.uiMainMenuHeader;
    static DataManager Data => GameManager.Instance.dataManager;

    [Fact]
    public void Changes_go_into_the_profile_at_once_and_gains_are_counted_up()
    {
        using var stage = MenuTests.Open();
        stage.App.Do(() =>
        {
            Balance(1000, 5);
            // Lets the count up to 1,000 finish, so that the next gain starts from a label at
            // rest.
            stage.Wait(1.1f);
            Purse.SetCoinText(500);
            Assert.Equal((1500, "1,000"), (Data.GetCoins(), stage.Read(Coins)));
            stage.Wait(0.5f);
            Assert.NotEqual("1,500", stage.Read(Coins));
            Purse.SetCashText(10);
            // A loss is not counted down: it cuts off the count that is running and shows 1500 -
            // 200 = 1,300 at once.
            Purse.SetCoinText(-200);
            Assert.Equal("1,300", stage.Read(Coins));
            // The second of two equal calls in a row adds nothing: 1300 + 300 = 1600, not 1900.
            Purse.SetCoinTextValueWithSafeCheck(300);
            Purse.SetCoinTextValueWithSafeCheck(300);
            stage.Wait(1.1f);
            Assert.Equal((1600, "1,600", "15"), (Data.GetCoins(), stage.Read(Coins), stage.Read(Cash)));
        });
    }

    [Theory]
    [InlineData("nothing", "1,500")]
    [InlineData("the server corrects", "1,420")]
    [InlineData("a second reward", "1,800")]
    [InlineData("a popup covers the purse", "1,500")]
    [InlineData("the scene changes", "1,500")]
    public void A_reward_is_held_back_until_its_coins_land_and_ends_on_the_balance(string meanwhile, string end)
    {
        using var stage = MenuTests.Open();
        stage.App.Do(() =>
        {
            var ends = 0;
            GameManager.Instance.onCoinAnimationComplete.Add(GameManager.Instance, _ => ends++);
            if (meanwhile == "a popup covers the purse") PopupPriority.Instance!.AddPriorityState(1, PriorityPanelState.PanelCoinsReturned);
            // The balance already contains the reward when the flight starts. With 500 coins and 2
            // cash in the air, the labels fall back to 1500 - 500 = 1,000 and 7 - 2 = 5.
            Balance(1500, 7);
            CoinAnimator.Instance.FlyReward(new(540, 400), 500, 2);
            stage.Wait(0.3f);
            Assert.Equal(("1,000", "5"), (stage.Read(Coins), stage.Read(Cash)));
            Assert.Equal(meanwhile == "a popup covers the purse", stage.Shown("CoinCashFly") != null);

            if (meanwhile == "the server corrects") Balance(1420, 7);
            if (meanwhile == "the scene changes") stage.App.Scenes.Load("IntroScene");
            if (meanwhile == "a second reward")
            {
                // The new balance contains the second reward too, 1500 + 300 = 1800, and the first
                // flight has not landed yet.
                Balance(1800, 7);
                CoinAnimator.Instance.FlyReward(new(540, 400), 300);
            }
            stage.Wait(3);
            // The end is told once even when a second reward joins in, and not at all if the scene
            // changes under the flight.
            Assert.Equal((end, "7", meanwhile == "the scene changes" ? 0 : 1), (stage.Read(Coins), stage.Read(Cash), ends));
            Assert.DoesNotContain(CoinAnimator.Instance.Children, static node => node is { Active: true, Alpha: > 0 });
        });
    }

    [Fact]
    public void Flights_tell_their_end_in_time_and_reuse_their_icons()
    {
        using var stage = MenuTests.Open();
        stage.App.Do(() =>
        {
            var flights = CoinAnimator.Instance;
            var ends = new List<(CoinAnimationType Kind, double At)>();
            var start = stage.App.Time;
            var here = new Vector2(100, 100);
            var there = new Vector2(100, 1100);
            GameManager.Instance.onCoinAnimationComplete.Add(flights, kind => ends.Add((kind, stage.App.Time - start)));
            // Coins and cash fly together, yet a single end is told, as CASH, about 1.4 seconds
            // after the start.
            flights.StartCoinCashAnimation(here, there, here, there);
            stage.Wait(2);
            Assert.Equal(CoinAnimationType.CASH, Assert.Single(ends).Kind);
            Assert.InRange(ends[0].At, 1.4, 1.47);

            ends.Clear();
            flights.StartStarAnimation(here, here);
            stage.Wait(2);
            flights.TeamupJoinCoinAnimation(here, here, here, here, there);
            stage.Wait(2);
            // `CountBy` gives its keys in the order in which they first appear, so the stars of
            // the earlier flight come before the coins.
            var counts = ends.CountBy(static end => end.Kind).Select(static n => (n.Key, n.Value));
            Assert.Equal([(CoinAnimationType.STAR, 10), (CoinAnimationType.COIN, 20)], counts);
            // After three flights there are still no more than 20 icons, so the later ones took
            // over those of the earlier.
            Assert.Equal(20, flights.Children.Count);
        });
    }

    static void Balance(int coins, int cash)
    {
        // Goes past the purse, as a balance does that comes from elsewhere, such as the server's
        // correction above.
        Data.PlayerProfileData.coins = coins;
        Data.PlayerProfileData.cash = cash;
        Data.SavePlayerProfile();
    }
}
