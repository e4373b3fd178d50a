/*
 * Offers a free chest, in a popup of two pages, to a logged-in player whose profile still has ftue
 * at -1. The claim button stays on both pages, so the second can be skipped. A claim goes to the
 * server, and OnFTUEEnded takes the reply: it marks the profile, asks for the slots anew and
 * closes. IsDue reads that same mark, so a 1 there ends the offer.
 */
namespace Strivane.Game;

/// <summary>Tells a player who is older than the chests what they are, and gives him his first.</summary>
public sealed class GachaFTUE : PriorityPanel
{
    readonly PushButton m_ClaimButton = new PrimaryButton("BtnClaim", "_Claim"), btnMore = new QuietButton("BtnMore", "_Tell me more");
    readonly Node m_FirstPanel, m_SecondPanel;
    readonly Spinner m_LoadingImage = new("Loading") { Scale = 0.45f, Active = false };

    public GachaFTUE()
    {
        var popup = Add(new Popup("Popup", "_New: chests", close: false));
        popup.Body.Add(RewardLook.Stage(Place.TopWide(0, 360))).Lit("chest-bronze", 320, 180);
        m_FirstPanel = popup.Say(
            "_Every win online brings a chest.",
            "_Its cards unlock strikers, pucks and frames. The first one is on the house.");
        m_SecondPanel = popup.Say(
            "_Tap a chest on the main screen to start its clock.",
            "_When the time is up, it opens. Videos, keys and cash shorten the wait.");
        m_SecondPanel.Active = false;
        popup.Body.Add(new ButtonRow(btnMore, m_ClaimButton));
        m_ClaimButton.Add(m_LoadingImage);
        btnMore.Clicked.Add(this, BtnClickOldUser);
        m_ClaimButton.Clicked.Add(this, BtnClickNewUser);
    }

    /// <summary>The player has yet to get this.</summary>
    public static bool IsDue => Profile is { ftue: -1, loginType: not LoginType.None } && GachaUtils.IsSocketAndInternetAvailable();

    static APIPlayerProfileData Profile => GameManager.Instance.dataManager.PlayerProfileData;

    /// <summary>
    /// Turns the page, whoever the player is; only showing the panel again brings the first page
    /// back.
    /// </summary>
    public void BtnClickOldUser() => ShowPage(isFirst: false);

    public void BtnClickNewUser()
    {
        // The check itself raises the event on which the menu shows its toast, so closing needs no
        // message here. The mark stays -1.
        if (!GachaUtils.InternetAvailable())
        {
            Close();
            return;
        }
        ShowWaiting(true);
        new Call("/ftueExistingUser")
        {
            ["userId"] = Profile._id,
            Toast = true,
        }.Send(this, SessionManager.ForThisAccount<Reply>(OnFTUEEnded));
    }

    protected override void OnWake() => GachaAnalytics.FtueEvent("ftue_whats_new");

    protected override void OnShow()
    {
        ShowPage(isFirst: true);
        ShowWaiting(false);
    }

    void ShowPage(bool isFirst)
    {
        m_FirstPanel.Active = isFirst;
        btnMore.Active = isFirst;
        m_SecondPanel.Active = !isFirst;
    }

    /// <summary>
    /// The button is dead while a claim is under way, so a second tap can't send another.
    /// </summary>
    void ShowWaiting(bool waits)
    {
        m_ClaimButton.Interactable = !waits;
        m_ClaimButton.Text = waits ? "" : "_Claim";
        m_LoadingImage.Active = waits;
    }

    void OnFTUEEnded(Reply reply)
    {
        ShowWaiting(false);
        // A failed or unreadable reply leaves the popup open with its button live again, for
        // another try.
        if (!reply.Succeeded || reply.Read<Claimed>() is not { d.ftue: var ftue })
        {
            App.Log.Info($"Failed to award chest to existing user. StatusCode: {reply.Status}");
            return;
        }
        // With any value but 1 the popup still closes, but the profile keeps its mark, so IsDue
        // can hold again.
        if (ftue == 1)
        {
            App.Log.Info("Chest awarded to existing user");
            Profile.ftue = 1;
        }
        else App.Log.Info($"Failed to award chest to existing user. StatusCode: {reply.Status}. FTUE: {ftue}");
        GachaService.Instance.API.FetchSlotStatus();
        Close();
    }

    [Preview("chest-welcome")]
    static Node Preview() => Opened(new GachaFTUE());

    sealed class Claimed
    {
        public FTUEData d = new();
    }
}
