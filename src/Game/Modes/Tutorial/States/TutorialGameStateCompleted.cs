namespace Strivane.Game.Modes.Tutorial;

/// <summary>The puck has fallen.</summary>
public sealed class TutorialGameStateCompleted(TutorialGameStateMain stateMain) : MatchState(GameState.Completed)
{
    public override void Entry()
    {
        Lessons.IsLearnt = true;
        stateMain.hudHandler.ShowStep(Lesson.Done);
        stateMain.ShowScreen(Screens.ScreenGameOver);
    }
}
