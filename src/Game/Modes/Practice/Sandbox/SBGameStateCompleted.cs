namespace Strivane.Game.Modes.Practice;

/// <summary>No white or black puck is left: the result comes after a moment.</summary>
public sealed class SBGameStateCompleted(SBGameStateMain stateMain) : MatchState(GameState.Completed)
{
    const float Delay = 0.5f;

    public override void Entry() => stateMain.After(Delay, ShowGameOverScreen);

    void ShowGameOverScreen()
    {
        if (stateMain.IsLeft) return;
        stateMain.hudHandler.Retire();
        stateMain.pInGameEvents.onGameOver.Raise();
        stateMain.MoveBoardUpDown(true);
        stateMain.ShowScreen(Screens.ScreenGameOver);
    }
}
