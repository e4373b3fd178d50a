namespace Strivane.Game.Modes.Tutorial;

/// <summary>The end of the tutorial: the puck is pocketed.</summary>
public sealed class TutorialGameStateCompleted(TutorialGameStateMain stateMain) : MatchState(GameState.Completed)
{
    public override void Entry()
    {
        Lessons.IsLearnt = true;
        stateMain.hudHandler.ShowStep(Lesson.Done);
        stateMain.ShowScreen(Screens.ScreenGameOver);
    }
}
