/*
 * Opens the board first, because TutorialMainHudHandler builds its table from it, and stores the
 * hud before changing to Running, whose steps reach it through hudHandler as soon as they begin.
 */
namespace Strivane.Game.Modes.Tutorial;

/// <summary>Lays the board with the striker and one white puck.</summary>
public sealed class TutorialGameStateLoading(TutorialGameStateMain stateMain) : MatchState(GameState.Loading)
{
    public override void Entry()
    {
        var look = new BoardLook { Strikers = [GameManager.Instance.dataManager.GetStrikerTexture(0)] };
        stateMain.Open(new BoardView(LessonShot.Lay(), look));
        GameManager.Instance.SetSelectedStrikerPhysics(0, 1);
        stateMain.hudHandler = stateMain.Add(new TutorialMainHudHandler(stateMain));
        stateMain.ChangeState(GameState.Running);
    }
}
