namespace Strivane.Game.Modes.Practice;

/// <summary>The shop of power-ups in the sandbox. It closes at once, without a countdown.</summary>
public sealed class SBPowerupStore(MatchScene scene, Action updatePowerUpButton) : PowerUpStoreScreen(scene, SceneState.SANDBOX)
{
    protected override void OnClickBack()
    {
        updatePowerUpButton();
        if (!Closes(Window.notEnoughCurrency)) ReturnToMatch();
    }
}
