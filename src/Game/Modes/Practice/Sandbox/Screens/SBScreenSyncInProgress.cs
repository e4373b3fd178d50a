namespace Strivane.Game.Modes.Practice;

/// <summary>Waits until the server has heard of the pocketed pucks. The scene's watch closes it.</summary>
public sealed class SBScreenSyncInProgress(SBGameStateMain stateMain) : SyncScreen(stateMain, "_Your pucks are being counted.")
{
    protected override void GoOnIfInStep()
    {
        if (stateMain.IsInternetAvailable() && SandboxAPI.Instance.rqstList.IsEmpty()) GoBack();
    }
}
