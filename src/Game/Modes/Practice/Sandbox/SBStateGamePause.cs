namespace Strivane.Game.Modes.Practice;

/// <summary>A rest with the question whether to leave. The sandbox has no clock to stop, so its own buttons ask without it.</summary>
public sealed class SBStateGamePause(SBGameStateMain stateMain) : MatchState(GameState.Pause)
{
    public void ShowQuitScreen() => stateMain.ShowQuitGameScreen();

    public void HideQuitScreen()
    {
        if (stateMain.pScreenController.currScreen == Screens.ScreenQuit) stateMain.pScreenController.GoBack();
    }
}
