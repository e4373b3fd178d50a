namespace Strivane.Game.Modes.Tutorial;

/// <summary>The screen during the steps: the back key lets go of a pull, and leads nowhere.</summary>
public sealed class TutorialRunningScreen(TutorialGameStateMain main) : RunningScreen(main)
{
    protected override void OnBackWithoutPull() => main.ShowToast(Constant.strBackKeyBlock);
}
