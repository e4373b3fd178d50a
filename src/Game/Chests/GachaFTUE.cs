namespace Strivane.Game;

/// <summary>Tells a player who is older than the chests what they are, and gives him his first.</summary>
public sealed class GachaFTUE : PriorityPanel
{
    readonly PushButton m_ClaimButton = new PrimaryButton("BtnClaim", "_Claim");

    public GachaFTUE()
    {
        var popup = Add(new Popup("Popup", "_New: chests", close: false));
        popup.Body.Add(RewardLook.Stage(Place.TopWide(0, 360))).Lit("chest-bronze", 320, 180);
        popup.Say("_Every win online brings a chest.", "_Its cards unlock strikers, pucks and frames. The first one is on the house.");
        popup.Body.Add(new ButtonRow(m_ClaimButton));
        m_ClaimButton.Clicked.Add(this, FTUEComplete);
    }

    /// <summary>The player has yet to get this.</summary>
    public static bool IsDue => Profile is { ftue: -1, loginType: not LoginType.None } && GachaUtils.IsSocketAndInternetAvailable();

    static APIPlayerProfileData Profile => GameManager.Instance.dataManager.PlayerProfileData;

    protected override void OnWake() => GachaAnalytics.FtueEvent("ftue_whats_new");

    void FTUEComplete()
    {
        if (!GachaUtils.MayAsk())
        {
            Close();
            return;
        }
        m_ClaimButton.Interactable = false;
        new Call("/ftueExistingUser") { ["userId"] = Profile._id, Toast = true }.Send(this, SessionManager.ForThisAccount<Claimed?>(answer =>
        {
            m_ClaimButton.Interactable = true;
            if (answer == null) return;
            if (answer.d.ftue == 1) Profile.ftue = 1;
            GachaService.Instance.API.FetchSlotStatus();
            Close();
        }));
    }

    [Preview("chest-welcome")]
    static Node Preview() => Opened(new GachaFTUE());

    sealed class Claimed
    {
        public FTUEData d = new();
    }
}
