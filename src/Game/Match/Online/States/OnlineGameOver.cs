namespace Strivane.Game;

/// <summary>Shows the result. Its screen leads on, to a rematch or to the menu.</summary>
public class OnlineGameOver(OnlineScene game) : MatchState(GameState.Over)
{
    public override void Entry()
    {
        game.pInGameEvents.onGameOver.Raise();
        game.ShowScreen(Screens.ScreenGameOver);
        BannerAdsController.onDidBannerShow(BannerScreen.BANNER_ONLINE_RESULT, true);
    }
}
