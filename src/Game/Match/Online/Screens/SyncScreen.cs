namespace Strivane.Game;

/// <summary>The line is back, and game and server are brought in step. The back key asks whether to leave.</summary>
public abstract class SyncScreen : PopupScreen
{
    protected SyncScreen(MatchScene game, string text = "_The match is being brought up to date.")
        : base(game, Screens.ScreenSyncInProgress, new Popup("popup", "_One moment", Popup.Question, close: false))
    {
        Patience = 2;
        Popup.Body.Add(new Halo()).Add(new Spinner("Spinner") { Place = Place.At(0, 0, 256, 256) });
        Popup.Say("_Back at the table", text);
    }

    public void OnBack() => Scene.ShowQuitGameScreen();

    protected override void OnBackKey() => OnBack();

    protected override void OnShow()
    {
        base.OnShow();
        // The answer may have come while the question about leaving lay over this.
        if (Scene.currentState == GameState.Running) GoOnIfInStep();
    }

    protected virtual void GoOnIfInStep()
    {
        if (Scene is OnlineScene { Running.isWaitingForGameSync: false } game && game.IsSocketAvailable()) game.ForceSetGameRunningScreen();
    }
}
