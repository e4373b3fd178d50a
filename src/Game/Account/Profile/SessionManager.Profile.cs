using System.Globalization;

namespace Strivane.Game;

// Fetching the profile, and all that follows from the server's word on it.
public partial class SessionManager
{
    /// <summary>The loader has fetched the profile, so the menu needn't.</summary>
    public bool _GetProfileCalledOnLoader;

    static readonly TimeSpan longestDelay = TimeSpan.FromMinutes(5);

    Action? _currencyUpdated;

    /// <summary>When the day ends whose counts the profile has, by this machine's clock. Null from a question to its answer.</summary>
    DateTime? dayEnds;

    /// <summary>How long after that this game asks for the new day's counts, so that not all games ask at once.</summary>
    TimeSpan newDayDelay;

    /// <summary>The envelope through which answers are merged into the live profile.</summary>
    public UserData UserData { get; } = new();

    /// <summary>The server's profile has been taken, and all that follows from it is done.</summary>
    public Signal onProfileFetched { get; } = new();

    /// <summary>The server has begun another day since, and with it the day's counts.</summary>
    internal bool IsProfileOfYesterday => dayEnds + newDayDelay < GameUtility.UtcNow;

    /// <summary>The account whose first match the server has confirmed as over; an older profile may still be on its way.</summary>
    internal string? FirstMatchEndedFor { get; set; }

    /// <summary>Fetches the profile, once for each login.</summary>
    public void CallGetProfile()
    {
        if (_GetProfileRequested) return;
        _GetProfileRequested = true;
        GetProfile();
    }

    public void GetProfile()
    {
        if (!CanCall) return;
        if (GameUtility.GetActiveScene() == SceneState.LOADER) _GetProfileCalledOnLoader = true;
        var call = WithApp(new(NetworkConstant.getProfile));
        call["lastGameId"] = Given(App.Settings.GetString(Constant.lastGameId));
        var asked = new ProfileCounts(Profile);
        var known = choicesSent;
        dayEnds = null;
        call.Send(this, Fetching(ForThisAccount<Reply>(reply => GetProfileCallback(reply, asked, isOlder: choicesSent != known))));
        Profile.lastGame._id = "";
        Data.SavePlayerProfile();
    }

    /// <summary>
    /// Fetches only the balances, as soon as the event line stands. Of several callers only the last is told, and only of a success.
    /// </summary>
    public void GetCurrency(Action? callback = null)
    {
        _currencyUpdated = callback;
        Run(FetchCurrency());
    }

    /// <summary>Brings the purse up to date at once; experience and results follow with the next profile.</summary>
    internal void OnMatchEndedUnseen()
    {
        GetCurrency();
        _GetProfileCalledOnLoader = false;
        HttpRequestHandler.onAnswerLost.Raise();
    }

    void GetProfileCallback(Reply reply, ProfileCounts asked, bool isOlder)
    {
        if (!IsAccepted(reply)) return;
        CallGetJsonData();
        Profile.lastGame = new();
        _GetProfileLoaded = true;
        rescueKeys.Clear();
        var isOvertaken = asked.MergeAround(() => MergeProfile(reply.Text, isOlder));
        AdoptAvatar();
        Data.SavePlayerProfile();
        App.Log.Info($"<color=#FF8C00> GetProfileCallback {Profile._id}, level {Profile.level}, {Profile.coins} coins</color>");
        SetReportData();
        ReportUpdateBonus();
        if (Hub.IsNoAdsEnabled()) AdController.instance.HideBanner(AdType.RECTANGLE);
        Every(3, CheckLevelUp);
        Every(1, CheckRefund);
        Reports.FireUserID(Profile._id);
        FetchAfterProfile();
        if (GameUtility.IsInMenu && MainMenuScreen.Instance is { } screen) RefreshMenu(screen);
        SetTrickShotStarsData(Profile.tsLevelStars);
        UpdateTrickshotLevel();
        SetChallengeModeCellData();
        LogFirstStart();
        SetClocks();
        StrivaneAllEvents.InitProcess(Profile.s_access_token, Profile, this, "SessionManager");
        FetchReferrals();
        if (HasLogin && Panel != MainMenuUIPanelState.SelectLoginScreen) PanelAccountDeleted.OfferIfPending();
        AnnounceEveryDayReward();
        if (GameUtility.IsInMenu) IntroSceneCanvas.GetInstance()?.GoalNotifyUI();
        SandboxManager.instance.SetTimer();
        SandboxAPI.Instance.ConsumePendingPucks();
        onProfileFetched.Raise();
        if (isOvertaken) GetProfile();
    }

    // Keeps the name, picture and country that the player has changed and the server hasn't been told yet, or only after it was asked.
    void MergeProfile(string answer, bool isOlder = false)
    {
        var profile = UserData.d = Profile;
        var chosen = Looks.Of(profile);
        var isRefundUntold = profile.showRefundPopup; // the server tells it only once
        var told = Json.Parse(answer);
        if (told.GetValueOrDefault("d") is JsonTree values)
            foreach (var own in APIPlayerProfileData.Own) values.Remove(own);
        Json.Merge(UserData, told);
        profile.showRefundPopup |= isRefundUntold;
        if (profile.ftue == 0 && profile._id == FirstMatchEndedFor) profile.ftue = 1;
        if (profile.isDataChanged || isOlder) chosen.PutOn(profile);
        else Data.KnowGuest(GameProperties.AcceptedLogin); // kept looks may be those of a provider whose login is under way
    }

    // Takes over an avatar that was chosen on another machine; else "Done" would set it back to this machine's last one.
    void AdoptAvatar()
    {
        if (!Profile.isDataChanged && int.TryParse(Profile.s_profile, out var avatar)) App.Settings.Set(Constant.imageIndex, avatar);
    }

    void ReportUpdateBonus()
    {
        if (!Profile.canLastClaim) return;
        var bonus = Profile.claimReward;
        if (bonus.type == 0) Reports.FireEarnCoins(FirebaseConstants.updateBonus, bonus.reward);
        else if (bonus.type == 1) Reports.FireEarnCash(FirebaseConstants.updateBonus, bonus.reward);
        else App.Log.Info("<color=red> Failed to send update bonus data due to invalid currency type. </color>");
    }

    static void FetchAfterProfile()
    {
        SocketEquipment.GetEquipment();
        FetchStarterPacks();
        SocketDailyReward.Instance.GetJson();
        SandboxAPI.Instance.GetJson();
        OfflineDataConfig.Instance.GetJson();
        if (InboxManager.Instance.IsFreshNews) InboxManager.Instance.GetNews();
        else InboxManager.Instance.SynchReadStatus(InboxOfflineData.Instance.GetIds());
    }

    void RefreshMenu(MainMenuScreen screen)
    {
        OfflineDataSynching();
        OfflineDataHandler.Instance.SynchOfflineData();
        screen.CheckForRs10Pack();
        screen.CheckDailyBonus();
        Hub.onModeState.Raise();
        PowerUpManager.instance.getPowerupsJson.GetJson();
    }

    static void LogFirstStart()
    {
        if (!Hub.loginCompleted) return;
        Hub.loginCompleted = false;
        Logger.LogEvent(LoggerLevel.InternalServer, LogDataEventUnit.GameStarted("First_Time"));
    }

    void SetClocks()
    {
        var time = Given(Profile.serverTime) ?? GameUtility.UtcNow.ToString("yyyy-MM-dd HH:mm:ss", CultureInfo.InvariantCulture);
        ServerTime.SetServerTime(time);
        OfferTime.SetServerTime(time);
        if (!DateTime.TryParse(time, CultureInfo.InvariantCulture, out var server)) return;
        dayEnds = GameUtility.UtcNow + TimeSpan.FromDays(1) - server.TimeOfDay;
        newDayDelay = longestDelay * App.Random.NextDouble();
    }

    /// <summary>Tells of an entry that came back because its match never got going.</summary>
    void CheckRefund()
    {
        if (!GameUtility.IsInMenu || SearchingPlayerGlobal.isActive) return;
        Cancel(CheckRefund);
        var game = Profile.lastGame;
        if (game is not { _id.Length: > 0, status: "DESTROYED" }) return;
        if (App.Settings.GetString(Constant.lastGameId) != game._id) return;
        App.Settings.Delete(Constant.lastGameId);
        Ask(PriorityPanelState.PanelCoinsReturned, 4);
    }

    /// <summary>Asks for the rewards of a level that the player hasn't been shown. The screen that shows them stores it.</summary>
    void CheckLevelUp()
    {
        if (!GameUtility.IsInMenu || Hub.isInResumeFlow || ViewManager.GetEnabledView() != null) return;
        Cancel(CheckLevelUp);
        var shown = App.Settings.GetInt(Constant.offlineLevel, int.MaxValue);
        if (shown > Profile.level) App.Settings.Set(Constant.offlineLevel, Profile.level);
        else if (shown < Profile.level && Sockets.isGlobalConnect)
            SocketLevelUp.EmitGetLevelUp(Profile.level);
    }

    IEnumerable<Wait> FetchCurrency()
    {
        if (!Sockets.isGlobalConnect) yield return Wait.Until(static () => Sockets.isGlobalConnect);
        WithApp(new(NetworkConstant.getEconomy)).Send(this, ForThisAccount<Reply>(OnCurrency));
    }

    void OnCurrency(Reply reply)
    {
        if (reply.Status == 0) App.Log.Error("Currency response null!");
        if (!IsAccepted(reply) || reply.Read<CurrencyData>()?.d is not { coins: >= 0, cash: >= 0, chestUnlockKeys: >= 0 } now) return;
        rescueKeys.Clear();
        Profile.coins = now.coins;
        Profile.cash = now.cash;
        Profile.chestUnlockKeys = now.chestUnlockKeys;
        Data.SavePlayerProfile();
        _currencyUpdated?.Invoke();
        GachaService.Instance.Events.CurrencyUpdateEvent.Raise();
    }
}
