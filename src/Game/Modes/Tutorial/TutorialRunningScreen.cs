namespace Strivane.Game.Modes.Tutorial;

/// <summary>The screen during the steps: the back key ends a pull, but doesn't leave the tutorial.</summary>
public sealed class TutorialRunningScreen(TutorialGameStateMain main) : RunningScreen(main)
{
    protected override void OnBackWithoutPull() => main.ShowToast(Constant.strBackKeyBlock);
}
