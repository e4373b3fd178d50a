namespace Strivane.Game.Modes.Practice;

/// <summary>
/// The pause with the question whether to leave. The sandbox has no clock to stop, so its own buttons ask without this state.
/// </summary>
public sealed class SBStateGamePause(SBGameStateMain stateMain) : MatchState(GameState.Pause)
{
    public void ShowQuitScreen() => stateMain.ShowQuitGameScreen();

    public void HideQuitScreen()
    {
        if (stateMain.pScreenController.currScreen == Screens.ScreenQuit) stateMain.pScreenController.GoBack();
    }
}
