namespace Strivane.Game.Modes.Practice;

/// <summary>Lays the level's pucks, winds its clock, and hands over to the running level.</summary>
public sealed class TsStateGameLoading(TsGameStateMain stateMain) : MatchState(GameState.Loading)
{
    public override void Entry()
    {
        stateMain.Lay(stateMain.Level.coinInfo, board => new MainHudHandler(stateMain, board));
        stateMain.hudHandler.UpdateCoinCounts(stateMain.Match.Goal);
        if (stateMain.TargetTime > 0) stateMain.hudHandler.SetTimer(stateMain.TargetTime);
        stateMain.ShowScreen(Screens.ScreenGameLoading);
        stateMain.ChangeState(GameState.Running);
    }

    public override void Exit() => stateMain.ShowScreen(Screens.None);
}
