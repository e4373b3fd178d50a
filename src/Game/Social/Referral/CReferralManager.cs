namespace Strivane.Game;

/// <summary>
/// Inviting friends: keeps the code by which the player came until the login, and fetches and claims the rewards of both sides.
/// </summary>
public sealed class CReferralManager() : Node("CReferralManager")
{
    /// <summary>With the inviter's code and name.</summary>
    public const string referralDeeplinkUrl = "https://strivane.example/referral?referralCode={0}&refName={1}";

    const string GetReferralList = "/referral/list", ReferralCodeCliam = "/referral/claim";
    const string RewardDataKey = "SVReferralRewardData";
    const string LinkCollectedKey = "SVLinkRewardCollected", RedeemCollectedKey = "SVRedeemRewardCollected";
    const int RewardPriority = 4, CashType = 1;

    /// <summary>The friend by whose link the player came; null while no link has come.</summary>
    public string? friendCode;
    public string friendName = "";
    public int rewardAmt;

    /// <summary>The Facebook invitation by which the player came, and what that makes them.</summary>
    public string fbRequestId = "";
    public RewardType currRewardType;

    readonly OpenKeys claims = new();
    CRENotificationData? m_RENotificationData;
    string? claiming;

    public enum RewardType { Sender, Receiver }

    public static CReferralManager? instance => App.Current.Find<CReferralManager>();

    public static CReferEarnBackendData m_ReferEarnBackendData => Hub.dataManager.appJSONData.refer_earn;

    /// <summary>The reward whose popup shows, or is about to.</summary>
    public CNotificationData? m_currentND { get; internal set; }

    public string ReferralRewardData
    {
        get => App.Settings.GetString(RewardDataKey);
        set => App.Settings.Set(RewardDataKey, value);
    }

    public bool LinkRewardCollected
    {
        get => App.Settings.GetInt(LinkCollectedKey) == 1;
        set => App.Settings.Set(LinkCollectedKey, value ? 1 : 0);
    }

    public bool RedeemRewardCollected
    {
        get => App.Settings.GetInt(RedeemCollectedKey) == 1;
        set => App.Settings.Set(RedeemCollectedKey, value ? 1 : 0);
    }

    static GameManager Hub => GameManager.Instance;

    /// <summary>The configuration may be another now: the menu's button follows it.</summary>
    public void SyncREData() => App.Find<MenuShortcuts>()?.m_ReferAndEarn.Active = ReferAndEarnButton.IsOffered;

    public void GetReferralListFromServer()
    {
        var take = SessionManager.ForThisAccount<CRENotificationData?>(list =>
        {
            if (list == null) return;
            m_RENotificationData = list;
            CheckForReferalPopup();
        });
        new Call(GetReferralList) { Via = Via.Bearer }.Send<CRENotificationData>(this, take);
    }

    public void CheckForReferalPopup()
    {
        if (!GameUtility.IsInMenu || m_RENotificationData == null || claiming != null) return;
        m_currentND = m_RENotificationData.d.FirstOrDefault();
        if (m_currentND != null) Run(OfferReward());
    }

    public void GetReferralclaimFromServer(string a_referalID)
    {
        if (a_referalID == "") return;
        ShowSimpleLoading();
        claiming = a_referalID;
        var pay = SessionManager.ForThisAccount<Reply>(reply => OnClaimed(a_referalID, reply));
        var call = new Call(ReferralCodeCliam) { Via = Via.Bearer, Toast = true, Key = claims.For(a_referalID) };
        call["referralId"] = a_referalID;
        call.Send(this, reply =>
        {
            claims.Settle(a_referalID, reply);
            claiming = null;
            HideSimpleLoading();
            pay(reply);
        });
    }

    public static void InviteFBFriend() => FacebookHandler.GetInstance()?.SendInviteFromReferShare();

    /// <param name="appId">The app to share with; empty for any.</param>
    public static void InviteNormalFriend(string appId) => CDeepLinkManager.Instance.ShareGameInviteLink(appId);

    /// <summary>The values aren't unescaped. If a key comes twice the first counts, so that no name can bring in another code.</summary>
    public static Dictionary<string, string> GetQueryParameters(string urlWithQuery)
    {
        var query = urlWithQuery.Split('?') is [_, var second, ..] ? second : urlWithQuery;
        var parameters = new Dictionary<string, string>();
        foreach (var item in query == "" ? [] : query.Split('&').Select(static item => item.Split('=')))
            parameters.TryAdd(item[0], item.ElementAtOrDefault(1) ?? "");
        return parameters;
    }

    /// <summary>Takes the inviter's name and the reward from what is stored of a link.</summary>
    public void CheckLinkReferralData()
    {
        var stored = Hub.dataManager.Kept<StoredReward>(RewardDataKey);
        friendName = stored.name.Replace('+', ' ');
        rewardAmt = stored.chips;
        currRewardType = RewardType.Receiver;
    }

    public void ClearReferralData()
    {
        friendCode = "";
        friendName = "";
        fbRequestId = "";
        ReferralRewardData = "";
    }

    /// <summary>The rewards leave with their account.</summary>
    public void ForgetRewards()
    {
        m_RENotificationData = null;
        m_currentND = null;
        PopupPriority.Instance?.Withdraw(PriorityPanelState.PanelReferAndEarnReward);
    }

    public static void OnSuccessReferralCodeCallback(Reply response)
    {
        var isTaken = response.Status is NetworkConstant.responseSuccessCode or NetworkConstant.responceNewCode;
        if (isTaken && response.Text != "") HideSimpleLoading();
        else OnServerSyncFail();
    }

    public static void OnServerSyncFail() => Hub.toastMsg.ShowToast(Constant.msgOnToastSomethingwentWrong);
    public static void ShowSimpleLoading() => LoadingHandler.Instance.ShowLoading();
    public static void HideSimpleLoading() => LoadingHandler.Instance.HideLoading();

    IEnumerable<Wait> OfferReward()
    {
        const PriorityPanelState popup = PriorityPanelState.PanelReferAndEarnReward;
        yield return Wait.EndOfFrame;

        // The popup of the reward before may still be on its way out.
        yield return Wait.Until(static () => PopupPriority.Instance?.GetPopUpOfType(popup) is not { Active: true, Closing: true });
        if (m_currentND != null && claiming == null && PopupPriority.Instance?.IsAskedFor(popup) == false)
            PopupPriority.Offer(RewardPriority, popup, PopupAnimationType.Flash);
    }

    void OnClaimed(string id, Reply reply)
    {
        // The server doesn't know that reward any more: it was claimed on another device. Kept, it would be offered again and again.
        if (reply.Status == NetworkConstant.responceErrorCode) m_RENotificationData?.d.RemoveAll(reward => reward._id == id);
        var claim = reply.Succeeded ? reply.Read<CREClaimData>()?.d : null;
        if (claim == null) return;
        var (coins, cash) = claim.nAmount.type == CashType ? (0, claim.nAmount.amount) : (claim.nAmount.amount, 0);
        Hub.dataManager.TakeBalances(claim.coins, claim.cash);
        CoinAnimator.Instance.FlyReward(App.Root.CanvasMiddle, coins, cash);
        m_RENotificationData?.d.RemoveAll(reward => reward._id == claim._id);
        CheckForReferalPopup();
    }

    sealed class StoredReward
    {
        public string name = "";
        public int chips = 0;
    }
}
