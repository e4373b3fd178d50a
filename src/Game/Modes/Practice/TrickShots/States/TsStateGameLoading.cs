/*
 * Prepares the board, HUD and clock in one go and moves straight on to Running. Leaving the state
 * clears the loading screen that Entry has shown.
 */
namespace Strivane.Game.Modes.Practice;

/// <summary>Lays the level's pucks, sets its clock, and starts the level.</summary>
public sealed class TsStateGameLoading(TsGameStateMain stateMain) : MatchState(GameState.Loading)
{
    static readonly Dictionary<CarromItemTag, string> logLines = new()
    {
        [CarromItemTag.Q] = "Load Queen Puck",
        [CarromItemTag.B] = "Load Black Puck",
        [CarromItemTag.W] = "Load White Puck",
    };

    public override void Entry()
    {
        foreach (var puck in stateMain.Level.coinInfo)
            if (logLines.TryGetValue(puck.tag, out var line)) stateMain.App.Log.Info(line);
        // Comes first, as it is handed the maker of the HUD that the next lines use.
        stateMain.Lay(stateMain.Level.coinInfo, board => new MainHudHandler(stateMain, board));
        stateMain.hudHandler.UpdateCoinCounts(stateMain.Match.Goal);
        // A level without a limit has a TargetTime of 0, and its timer isn't set.
        if (stateMain.TargetTime > 0) stateMain.hudHandler.SetTimer(stateMain.TargetTime);
        stateMain.ShowScreen(Screens.ScreenGameLoading);
        stateMain.ChangeState(GameState.Running);
    }

    public override void Exit() => stateMain.ShowScreen(Screens.None);
}
