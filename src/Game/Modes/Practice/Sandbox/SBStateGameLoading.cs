/*
 * Sets up the board in one pass on entry: it lays the six- or nine-puck formation, opens the
 * editor and moves on to Running at once. The sandbox screen is shown last, so that it follows the
 * loading screen.
 */
namespace Strivane.Game.Modes.Practice;

/// <summary>Builds the board with the mode's pucks, and opens the editor.</summary>
public sealed class SBStateGameLoading(SBGameStateMain stateMain) : MatchState(GameState.Loading)
{
    const string Theme = "5";

    public override void Entry()
    {
        var look = new BoardLook { Board = LobbyLook.BoardOf(Theme, isTeamUp: false) };
        stateMain.Lay(stateMain.IsSmall ? Formations.SixPuck : Formations.NinePuck, board => new SBMainHudHandler(stateMain, board), look);
        stateMain.OpenEditor();
        stateMain.ShowScreen(Screens.ScreenGameLoading);
        stateMain.ChangeState(GameState.Running);
        stateMain.ShowSanboxScreen();
    }
}
