namespace Strivane.Game.Modes.Practice;

/// <summary>The screen while a board of the sandbox is played.</summary>
public sealed class SBGameRunningScreen(SBGameStateMain mainState) : RunningScreen(mainState)
{
    protected override void OnShow()
    {
        base.OnShow();
        mainState.hudHandler.SetUIForSandbox(true);
    }
}
