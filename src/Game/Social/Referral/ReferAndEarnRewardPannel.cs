/*
 * Shows the reward that CReferralManager holds in m_currentND, which must therefore be set before
 * the panel is shown. OnShow picks the line for the player's side of the invitation, and a claim
 * hands the reward's id to the manager and closes the panel without waiting. The answer is handled
 * by the manager, which adds the payment and offers the next reward.
 */
namespace Strivane.Game;

/// <summary>Hands over one reward for an invitation, to whoever sent it or came by it. The back key claims it, too.</summary>
public sealed class ReferAndEarnRewardPannel : PriorityPanel
{
    readonly ReferralStage stage;
    readonly Label m_Sender, m_Reciver, m_RewardConditionText;

    public ReferAndEarnRewardPannel()
    {
        var popup = Add(new Popup("BackgroundBox", "_Better with a friend"));
        popup.Body.Add(stage = new ReferralStage());
        var lines = popup.Body.Add(new Column("Text") { Gap = 14, Place = Place.TopWide(0, 0) });
        m_Sender = Line("Sender", Letter.AccountName, Palette.Ivory);
        m_Reciver = Line("Reciver", Letter.AccountName, Palette.Ivory);
        m_RewardConditionText = Line("Condition", Letter.SmallBody, Palette.Muted);
        var m_claim = new PrimaryButton("BtnClaim", "_Claim");
        popup.Body.Add(new ButtonRow(m_claim));
        m_claim.Clicked.Add(this, OnClaimClick);
        popup.Close!.Clicked.Add(this, OnCloseClick);

        Label Line(string name, TextStyle style, SkiaSharp.SKColor color) =>
            lines.Add(new Label(name) { Style = style.Centered.Wrapped, Color = color, Grows = true, Place = Place.TopWide(0, 0) });
    }

    static GameManager Hub => GameManager.Instance;
    static CReferEarnBackendData Offer => CReferralManager.m_ReferEarnBackendData;
    static CNotificationData? Reward => CReferralManager.instance?.m_currentND;

    public void OnClaimClick()
    {
        // A claim closes the panel, so a second tap or the back key during the closing must not
        // send another request.
        if (Closing) return;
        // With no connection nothing is sent, yet the panel closes; the reward stays in the
        // manager's list, and a later CheckForReferalPopup can offer it again.
        if (Needs.Internet() && Reward is { } reward) CReferralManager.instance!.GetReferralclaimFromServer(reward._id);
        // OnShow has left the sender's line active only if the player is the inviter, so it tells
        // here which side is claiming.
        var key = m_Sender.Active ? FirebaseConstants.keyReferralEarnForExistingUsers : FirebaseConstants.keyReferralEarnForNewUsers;
        Hub.firebaseManager.FireReferNEarnVirtualCurrency(key, Offer.reward_amount);
        Close();
    }

    /// <summary>
    /// Unlike the back key, this leaves the reward unclaimed in the manager's list.
    /// </summary>
    public void OnCloseClick() => Close();

    protected internal override void OnClickBack() => OnClaimClick();

    protected override void OnShow()
    {
        // An empty reward takes the place of a missing one, so the lines below need no null
        // checks.
        var reward = Reward ?? new();
        var me = Hub.dataManager.PlayerProfileData._id;
        stage.Show(Offer.reward_amount, reward.nAmount.type != 0, reward.nAmount.GetCurrencyType());
        m_Sender.Active = reward.from._id == me;
        m_Sender.Text = Phrase.Of("_{0} has come by your invitation", reward.to.s_name);
        m_Reciver.Active = reward.to._id == me;
        m_Reciver.Text = Phrase.Of("_{0} has invited you", reward.from.s_name);
        m_RewardConditionText.Active = Offer.reward_expire_msg != "";
        m_RewardConditionText.Text = Offer.reward_expire_msg;
    }

    [Preview("refer-reward")]
    static Node Preview()
    {
        // Must be set before the panel opens, because OnShow reads it.
        CReferralManager.instance!.m_currentND = new() { to = new() { _id = "dev", s_name = "Dev" } };
        return Opened(new ReferAndEarnRewardPannel());
    }
}
