namespace Strivane.Game.Tests;

/// <summary>What a player does on the screens of the free rewards.</summary>
static class RewardSteps
{
    extension(TestGame game)
    {
        /// <summary>The purse at the head of the menu.</summary>
        public (long Coins, long Cash) Purse => game.Do(() =>
        {
            var header = ItroGameController.GetInstance()!.uiMainMenuHeader;
            return (header.Find<CurrencyPill>("Coin")!.Amount, header.Find<CurrencyPill>("Cash")!.Amount);
        });

        /// <summary>Taps a button that offers a video, and watches it to its end.</summary>
        public void Watch(string button)
        {
            game.Until(() => RewardVideo.IsReady || RewardVideo.Prepare(), failure: "No video was loaded");
            game.Click(button);
            game.SitThroughVideo();
            game.Wait(1);
        }

        public void UntilPopupsAreGone() => game.Until(static () => !PopupPriority.Instance!.CheckAnyActiveScreen(), 60, "A popup stayed");

        public void OpenFree(string card)
        {
            game.Click("BtnFreeRewards");
            game.Click($"{card}/BtnOpen");
        }

        public void StartAgain()
        {
            // Guests are asked to sign in at every fifth start.
            game.Restart(static app => app.Settings.Set(Constant.gameCount, 5));
            game.UntilOnline();
        }
    }
}
