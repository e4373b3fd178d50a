namespace Strivane.Game;

/// <summary>The line is back, and game and server are brought in step. The back key asks whether to leave.</summary>
public abstract class SyncScreen : PopupScreen
{
    const string OfMatch = "_The match is being brought up to date.";

    protected SyncScreen(MatchScene game, string text = OfMatch) : base(game, Screens.ScreenSyncInProgress, Note(text)) => Patience = 2;

    internal static Popup Note(string text = OfMatch)
    {
        var popup = new Popup("popup", "_One moment", Popup.Question, close: false);
        popup.Body.Add(new Halo()).Add(new Spinner("Spinner") { Place = Place.At(0, 0, 256, 256) });
        popup.Say("_Back at the table", text);
        return popup;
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
