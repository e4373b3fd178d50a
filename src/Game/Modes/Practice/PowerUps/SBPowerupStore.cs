namespace Strivane.Game.Modes.Practice;

/// <summary>The shop of power-ups in the sandbox: the way back is at once.</summary>
public sealed class SBPowerupStore(MatchScene scene, Action updatePowerUpButton) : PowerUpStoreScreen(scene, SceneState.SANDBOX)
{
    protected override void OnClickBack()
    {
        updatePowerUpButton();
        if (!Closes(Window.notEnoughCurrency)) ReturnToMatch();
    }
}
