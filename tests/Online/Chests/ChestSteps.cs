/*
 * Shared steps that tap through a chest's reveal and collect its cards, waiting on the screen
 * between taps.
 */
namespace Strivane.Game.Tests;

static class ChestSteps
{
    public static void TapThroughCards(this TestGame game)
    {
        game.See("CardShowcase");
        for (var taps = 0; game.Shown("CardShowcase") != null; taps++)
        {
            // A reveal that never ends fails here instead of looping for ever.
            Assert.InRange(taps, 0, 60);
            game.Tap(new System.Numerics.Vector2(60, 900));
            game.Wait(0.5f);
        }
    }

    public static void CollectCards(this TestGame game)
    {
        game.TapThroughCards();
        game.Click("Foot/Buttons/BtnCollect");
        game.Until(() => ViewManager.GetEnabledView() == null, 1);
        // The server's balances must match those the client shows.
        var held = (game.Player.Coins, game.Player.Cash, game.Player.ChestUnlockKeys);
        Assert.Equal(held, (game.Profile.coins, game.Profile.cash, game.Profile.chestUnlockKeys));
    }
}
