namespace Strivane.Game.Modes.Practice;

/// <summary>Leads from the result, or from the question whether to leave, into a new game.</summary>
public abstract class PracticePlayAgain(PracticeScene stateMain) : MatchState(GameState.PlayAgain)
{
    public override void Entry()
    {
        GameManager.Instance.nextLevel = false;
        stateMain.pInGameEvents.onPlayAgain.Raise();
        if (stateMain.pScreenController.currScreen == Screens.ScreenQuit) stateMain.pScreenController.GoBack();
        stateMain.PracticeHud.RestartChallenge();
    }
}
