namespace Strivane.Game;

/// <summary>The line is back, and the server is asked how the match stands. The back key asks whether to leave.</summary>
public abstract class SyncScreen : PopupScreen
{
    readonly OnlineScene game;

    protected SyncScreen(OnlineScene game) : base(game, Screens.ScreenSyncInProgress, new Popup("popup", "_One moment", Popup.Question, close: false))
    {
        (this.game, Patience) = (game, 2);
        Popup.Body.Add(new Halo()).Add(new Spinner("Spinner") { Place = Place.At(0, 0, 256, 256) });
        Popup.Say("_Back at the table", "_The match is being brought up to date.");
    }

    public void OnBack() => game.ShowQuitGameScreen();

    protected override void OnBackKey() => OnBack();

    protected override void OnShow()
    {
        base.OnShow();
        // The answer may have come while the question about leaving lay over this.
        if (game.currentState == GameState.Running && !game.Running.isWaitingForGameSync && game.IsSocketAvailable()) game.ForceSetGameRunningScreen();
    }
}
