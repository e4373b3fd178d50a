/*
 * Shows the configured news with its picture, and either an OK button or, when a reward waits, a
 * reward panel with a Claim button. OnShow first records the news as seen, then SetReward fills
 * the window from the settings and the player's profile. Claim passes the request to
 * SessionManager, and the popup closes only when that reports success. OK and the cross close it
 * at once and clear the profile's canLastClaim.
 */
namespace Strivane.Game;

/// <summary>Tells what an update has brought, and hands over the thank-you for it.</summary>
public sealed class WhatsNewPopup : PriorityPanel
{
    readonly Popup window;
    readonly Image promotion, currency;
    readonly Label message, heading, amount;
    readonly Node reward;
    readonly PushButton btnOk, btnClaim;

    public WhatsNewPopup()
    {
        Add(window = new Popup("Window", "_What's new"));
        window.Body.Add(promotion = new Image("Promotion") { Radius = 40, Place = Place.TopWide(0, 380) });
        message = (Label)window.Say("").Children[0];
        message.Parent!.IsPassage = true;
        window.Body.Add(reward = new Surface("Reward", Palette.Festive) { Radius = 40, Place = Place.TopWide(0, 200) });
        reward.Add(new Box("Light") { Fill = Palette.LampLight, Place = Place.Left(140, 0, 280, 200) });
        reward.Add(currency = new Image("Currency") { Place = Place.Left(140, 0, 200, 168) });
        reward.Add(heading = new Label("Heading") { Style = Letter.Title, Color = Palette.Ivory, Place = Place.Box(272, 28, 520, 48) });
        reward.Add(amount = new Label("Amount") { Style = Letter.Amount, Color = Palette.Prize, Place = Place.Box(272, 76, 520, 100) });
        window.Body.Add(new ButtonRow(btnOk = new PrimaryButton("BtnOk", "_OK"), btnClaim = new PrimaryButton("BtnClaim", "_Claim")));
        btnOk.Clicked.Add(this, OnWhatsNewCloseButton);
        btnClaim.Clicked.Add(this, ClaimReward);
        window.Close!.Clicked.Add(this, OnWhatsNewCloseButton);
    }

    static DataManager Data => GameManager.Instance.dataManager;
    static APIPlayerProfileData Profile => Data.PlayerProfileData;

    /// <summary>Lets the waiting reward fly to the purse, without paying it.</summary>
    public void ShowFakeCoinCashAnim()
    {
        // Does nothing once the claim flag is cleared, so it has to run before the popup is closed
        // by OK or the cross.
        if (!Profile.canLastClaim) return;
        var type = Profile.claimReward.type;
        var gift = Profile.claimReward.reward;
        // One of the two amounts is the gift and the other 0: type 0 with 500 flies 500 coins,
        // type 1 flies 500 cash.
        CoinAnimator.Instance.FlyReward(window.CanvasMiddle, coins: type == 0 ? gift : 0, cash: type == 1 ? gift : 0);
    }

    /// <summary>
    /// The picture may arrive while the popup is already open, so it is set again when the download
    /// is announced.
    /// </summary>
    protected override void OnWake() => ABHandler.Instance.ABDownloaded.Add(this, _ => ShowPromotion());

    protected override void OnShow()
    {
        // The version and the flags are stored on showing, not on closing, so they hold even if
        // the game is quit with the popup open.
        GameProperties.LastAppVersion = NetworkConstant.GetAppVersion();
        GameProperties.IsNewUser = 0;
        App.Settings.Set(Constant.keyWhatNewPopUp, 1);
        SetReward();
        // Bound to the time the popup is shown, so a claim that succeeds at another time doesn't
        // close it.
        SessionManager.Instance.onUpdateRewardSuccessful.AddWhileShown(this, ClaimUpdateRewardSuccess);
    }

    void SetReward()
    {
        var news = Data.appJSONData.settings.whats_new;
        window.Title = news.title;
        message.Text = news.message;
        heading.Text = news.titleReward;
        message.Align = news.alignment switch
        {
            "L" or "LEFT" or "Left" => Align.Left,
            "R" or "RIGHT" or "Right" => Align.Right,
            _ => Align.Center,
        };
        // The reward panel and Claim appear together, and only for a waiting reward of type 0 or
        // 1. With type 2, or nothing to claim, OK takes their place, so one of the two buttons is
        // always there.
        reward.Active = btnClaim.Active = Profile is { canLastClaim: true, claimReward.type: 0 or 1 };
        btnOk.Active = !reward.Active;
        // Set even when the reward panel is hidden, where it has no visible effect.
        currency.Picture = Profile.claimReward.type == 0 ? "coins-3" : "cash-3";
        amount.Text = $"+{Profile.claimReward.reward}";
        promotion.Active = news.promotionalImageEnabled == 1;
        ShowPromotion();
    }

    void ShowPromotion() => promotion.Picture = Data.spriteWhatNew;

    void OnWhatsNewCloseButton()
    {
        // Ignores the click while more than one input is down.
        if (App.Input.Count > 1) return;
        Profile.canLastClaim = false;
        Close();
    }

    /// <summary>
    /// Starts the claim from the middle of the window and leaves the popup open;
    /// ClaimUpdateRewardSuccess closes it.
    /// </summary>
    void ClaimReward() => SessionManager.Instance.ClaimUpdateReward(window.CanvasMiddle, Profile.claimReward.reward);

    void ClaimUpdateRewardSuccess() => Close(PopupAnimationType.Flash);

    [Preview("whats-new")]
    static Node Plain() => Opened(new WhatsNewPopup());

    [Preview("whats-new-reward")]
    static Node WithReward()
    {
        Profile.canLastClaim = true;
        Profile.claimReward.reward = 500;
        return Opened(new WhatsNewPopup());
    }
}
