/*
 * Opens the match with its board and HUD, lets a first match dress the table, and only then
 * changes to Running, whose Entry already needs the HUD.
 */
namespace Strivane.Game.Modes.Offline;

/// <summary>Lays the table, and hands over to the running match.</summary>
public sealed class LocalVsGameStateLoading(LocalVsGameStateMain stateMain) : MatchState(GameState.Loading)
{
    public override void Entry()
    {
        var match = stateMain.Match;
        stateMain.Open(match, new LocalVsMainHudHandler(stateMain, match, new BoardView(match, OfflineMatchMaker.Look(match))));
        stateMain.FirstMatch?.DressTable();
        stateMain.ChangeState(GameState.Running);
    }

    public override void Exit() => LoadingScreenManager.DisableFakeLoading();
}
