/*
 * Offers one of three ways out to a player who can't pay for a table. OnShow reads the answer that
 * PopupPriority holds and picks the gift, the video or the store; each choice goes through Show,
 * which leaves one button active. A watched video asks the server again, and OnVideoAnswer turns
 * the same popup into the gift. The field gift joins these steps: once it is above 0, leaving the
 * panel in whatever way pays it out on screen.
 */
using Material.Icons;

namespace Strivane.Game;

/// <summary>For who can't pay for a table: a gift of coins, coins for a video, or the way to the store.</summary>
public sealed class PanelBankrupt : RewardPanel
{
    readonly Popup popup;
    readonly Image picture;
    readonly Label amount, line;
    readonly PrimaryButton btnClaim = new("BtnClaim", "_Claim") { Breathes = true };
    readonly PrimaryButton btnWatchVideo = new("BtnWatchVideo", "_Watch") { Sign = MaterialIconKind.Video };
    readonly PrimaryButton btnBuyNow = new("BtnBuyNow", "_Buy now") { Sign = MaterialIconKind.Store };
    /// <summary>
    /// Above 0 only while the claim popup is shown. OnClickBack decides by it whether coins fly,
    /// and ReportedAs which popup is reported.
    /// </summary>
    int gift;

    public PanelBankrupt()
    {
        Add(popup = new Popup("Window", "_Out of coins", Popup.Question));
        var stage = popup.Body.Add(RewardLook.Stage(Place.TopWide(0, 420)));
        picture = stage.Lit(null, 260, 160);
        amount = stage.Line("TxtCoins", "", Letter.Amount, Palette.Coins, 346);
        line = (Label)popup.Say("").Children[0];
        popup.Body.Add(new ButtonRow(btnClaim, btnWatchVideo, btnBuyNow));
        // Claiming and closing share one handler, so the gift isn't lost to a player who uses the
        // cross or the back key.
        btnClaim.Clicked.Add(this, OnClickBack);
        popup.Close!.Clicked.Add(this, OnClickBack);
        btnWatchVideo.Clicked.Add(this, OnClickWatchVideo);
        btnBuyNow.Clicked.Add(this, OnClickBuyCoins);
    }

    public void SetNoCoinPopup() =>
        Show(btnBuyNow, "_NOT ENOUGH COINS", "coins-1", Hub.requiredAmtOnLobbyJoin, "_That much is missing for this table.");

    public void SetVideoPopup(int coins)
    {
        Show(btnWatchVideo, "_Out of coins", "goal-watch-video", coins, "_Watch a video, and play on.");
        Reports.FireVideoRewardButtonSeen(FirebaseManager.VideoRewardButtonSeenType.Bankrupt);
    }

    public void SetClaimPopup(int coins)
    {
        gift = coins;
        Show(btnClaim, "_A gift for you", "coins-3", coins, "_Everybody has a bad day. This one is on the house.");
        HoldBack(coins);
        picture.Pop(0.1f);
    }

    public void OnClickWatchVideo()
    {
        if (!MayWatch()) return;
        Video.Watch(FirebaseConstants._BankruptVideoKey, () =>
        {
            // Runs before the call, since its answer changes the balance. The amount isn't known
            // yet, hence 0; SetClaimPopup gives the real one later.
            HoldBack(0);
            SessionManager.Instance.BankRuptAPI(isVideo: true, Awaiting<Reply>(OnVideoAnswer));
        });
    }

    /// <summary>Leaves whatever is played for the store's coins.</summary>
    public void OnClickBuyCoins()
    {
        if (!Needs.Server()) return;
        Close();
        Hub._ShowCashStore = false;
        Hub.isCashNotEnoughPopup = false;
        var scene = GameUtility.GetActiveScene();
        // In the menu the store can be opened at once. From elsewhere isOMPStoreOpen is set first,
        // and then the match is left.
        if (scene == SceneState.MAINMENU)
        {
            var navigator = LoadUnloadOnlineModePannel.GetInstance();
            navigator?.OnlineTransitionToState(MainMenuUIPanelState.Store, isblackBgOn: false, argFlash: true);
            return;
        }
        var isOnline = scene is SceneState.OMP or SceneState.TEAMUP;
        Hub.isOMPStoreOpen = true;
        PVPNotificationHandler.instance.CanShowAd = !isOnline;
        // Tried in this order: an online match leaves through its own back key, another through
        // its main state, and what remains through RunningMatch. An online match without its
        // screens falls to the later two.
        if (isOnline && InGameUIHandler.instance is { } screens) screens.onBackKey.Raise();
        else if (MainStateHandler.GetMainStateObject() is { } match) match.ExitToMainMenu();
        else RunningMatch.LeaveOlder();
    }

    protected internal override void OnClickBack()
    {
        if (Video.IsRunning || Closing) return;
        // An older online game shows the coins by itself; everywhere else they fly to the purse
        // from here.
        if (gift > 0 && Modes.Legacy.GameController.Instance is { IsOnline: true } older) older.ShowRescue(picture.CanvasMiddle, gift);
        else if (gift > 0) Fly(picture.CanvasMiddle, gift);
        Close();
    }

    protected override void OnShow()
    {
        // The panel may be shown again, and a gift left from last time would be paid out once more
        // on leaving.
        gift = 0;
        Reports.PlayerBankrupt();
        var grant = PopupPriority.Instance?.bankruptResponse?.d;
        // No answer, a reward below 0 or a used-up rescue leaves only the store. After that 0
        // means a video, and 300 means a gift of 300 coins.
        if (grant is not { reward: >= 0 } || SessionManager.Instance.IsRescueUsedUp) SetNoCoinPopup();
        else if (grant.reward == 0) SetVideoPopup(grant.videoReward);
        else
        {
            SetClaimPopup(grant.reward);
            Reports.FireVirtualCurrency(FirebaseConstants._FreeCoinsBankrupt, grant.reward);
        }
        // Comes after the choice, because gift and ReportedAs tell what the branches above have
        // set.
        StrivaneAllEvents.PlayerBankruptForFirstTime(true, gift, Profile.bankrupt, ReportedAs());
    }

    protected override void OnHide()
    {
        base.OnHide();
        // The answer is good for one showing. Left in place, it would decide the next one too.
        PopupPriority.Instance?.bankruptResponse = null;
    }

    string ReportedAs()
    {
        if (gift > 0) return "claim_popup";
        return btnBuyNow.Active ? "no_coin_popup" : "video_popup";
    }

    void OnVideoAnswer(Reply reply)
    {
        if (!reply.Succeeded)
        {
            // The offline queue brings the coins later: a second video would bring none.
            App.Log.Info($"PanelBankrupt Class : {reply.Status} else part ");
            Close();
            return;
        }
        var grant = reply.Read<BankruptResponse>();
        PopupPriority.Instance!.bankruptResponse = grant;
        // A missing answer or one without coins leaves the video popup as it stands, and gift
        // stays 0.
        if (grant is not { d.reward: > 0 and var coins }) return;
        SetClaimPopup(coins);
        Reports.FireVirtualCurrency(FirebaseConstants._BankruptVideo, coins);
        Reports.FIreBackruptVideoEvent();
    }

    void Show(PushButton action, string title, Picture shown, int coins, string text)
    {
        // The one place where buttons are switched, which is why ReportedAs can tell the popup
        // from btnBuyNow alone.
        foreach (var button in (PushButton[])[btnClaim, btnWatchVideo, btnBuyNow]) button.Active = button == action;
        popup.Title = title;
        picture.Picture = shown;
        line.Text = text;
        amount.Text = Phrase.Of("_{0} Coins", Constant.ViewFormatPrize(coins));
    }

    [Preview("rescue")]
    static Node Gift() => With(300);

    [Preview("rescue-video")]
    static Node ForVideo() => With(0);

    [Preview("rescue-none")]
    static Node None() => With(-1);

    static Node With(int reward)
    {
        Hub.requiredAmtOnLobbyJoin = 160;
        // The three previews cover the choices of OnShow: 300 is a gift, 0 a video worth 300, and
        // -1 the way to the store.
        PopupPriority.Instance!.bankruptResponse = new() { d = { reward = reward, videoReward = 300 } };
        return Opened(new PanelBankrupt());
    }
}
