namespace Strivane.Game;

// The replay of the aimer that a video has earned.
public partial class OfflineDataHandler
{
    void OfflineClaimFreeAimer(OfflineDataElement entry) => SessionManager.Instance.ClaimFreeAimerTrickshot(isGranted =>
    {
        if (isGranted) ShowPopup(OfflineRewardType.FreeAimer);
    }, entry);
}
