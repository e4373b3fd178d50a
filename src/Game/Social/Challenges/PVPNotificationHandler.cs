namespace Strivane.Game;

/// <summary>Receives friends' challenges wherever the player is, gives each its banner, and holds the answers that are under way.</summary>
public sealed partial class PVPNotificationHandler : Node
{
    const float Long = HeaderNotificationManager.notificationRequestTimer, Short = HeaderNotificationManager.shortNotificationTimer;

    /// <summary>For how many seconds the server keeps a challenge, and then a friend's yes.</summary>
    const float Life = 60, LifeOfYes = 40;

    /// <summary>Longer than another banner of this kind stands, and takes to come and leave.</summary>
    const float Soon = 5;

    static readonly Dictionary<int, NotificationType> bannerTypes = new()
    {
        [ChallengeBanner.Accepted] = NotificationType.PvpGlobalRequestAccepted,
        [ChallengeBanner.Received] = NotificationType.PvpGlobalRequestReceived,
        [ChallengeBanner.CantPlay] = NotificationType.PvpGlobalCantPlay,
        [ChallengeBanner.Sent] = NotificationType.PvpGlobalRequestSent,
        [ChallengeBanner.Expired] = NotificationType.PvpGlobalNotifExpire,
        [ChallengeBanner.Lapsed] = NotificationType.PvpGlobalNotifExpire,
    };

    /// <summary>A notice about the friend whose challenge was answered last.</summary>
    public SendChallengeCallbackData _LastSendChallengeData = new();

    public PVPNotificationHandler() : base("PVPNotificationHandler")
    {
        Persistent = true;
        Layer = Layers.Choices;
    }

    public static PVPNotificationHandler instance => App.Current.Get<PVPNotificationHandler>();

    /// <summary>An accepted challenge is on its way to its match: the menu opens nothing else meanwhile.</summary>
    public bool AcceptBtnClicked { get; set; }

    /// <summary>False while a match is left for something that can't wait for an advert.</summary>
    public bool CanShowAd { get; set; } = true;

    /// <summary>The question whether to leave the match, while it stands.</summary>
    public QuitPanelScript? objQuitPopup => Children.OfType<QuitPanelScript>().LastOrDefault(static question => question.IsOpen);

    /// <summary>A challenge is over, one way or another.</summary>
    public Signal<SendChallengeCallbackData> Ended { get; } = new();

    static GameManager Hub => GameManager.Instance;
    static HeaderNotificationManager Banners => HeaderNotificationManager.Instance;

    public static void OnReceived(SendChallengeCallbackData argData)
    {
        if (Hub.dataManager.PlayerProfileData.eStatus == 1) return;
        if (argData.IsForFour && argData.notificationStatus != ChallengeBanner.Received) return;
        var isOpen = argData.notificationStatus is ChallengeBanner.Accepted or ChallengeBanner.Received;
        // What can be answered waits until an online result is left; a mere notice would come too late.
        if (!isOpen && RunningMatch.IsOverOnline) return;
        if (isOpen)
        {
            var friendId = argData.IsMine ? argData.receiverId : argData.senderId;
            WithdrawOnline(friendId);
            if (argData.IsMine) WithdrawOthers(friendId);
            // Nobody tells that an invitation has run out, nor what ends while the line is away.
            instance.After(argData.IsMine ? LifeOfYes : Life, () => Withdraw(argData._id, withNotices: false));
        }
        // After a lost line the server tells of all that is open once more.
        if (isOpen && AnswerTo(argData) is { } answer) answer.OnStillOpen();
        else if (!HasBanner(argData) && GetNotificationBase(argData) is { } banner) Queue(argData, banner);
    }

    public static INotification? GetNotificationBase(SendChallengeCallbackData argData)
    {
        if (!bannerTypes.TryGetValue(argData.notificationStatus, out var type)) return null;
        var canBeAnswered = argData.notificationStatus is ChallengeBanner.Accepted or ChallengeBanner.Received;
        return canBeAnswered
            ? new NotificationChallengePvp(argData, Long) { typeNotification = type }
            : new NotificationChallengePvpInfo(argData, Short) { typeNotification = type };
    }

    /// <summary>Accepts an invitation into a room of four from a list; its row goes once the server has answered.</summary>
    public static void TeamupChallengeAcceptedFromInbox(ChallengeAnswer answer, Node requestCellObject, Action remove)
    {
        answer.Acknowledged.Add(requestCellObject, status =>
        {
            if (status is NetworkConstant.responseSuccessCode or NetworkConstant.responceErrorCode) remove();
        });
        answer.Accept();
    }

    /// <summary>Tells why a room of team-up has refused the player.</summary>
    public static void TeamupAcceptChallengeFlagController(int argflag, string argLobbyId, string message)
    {
        if (argflag == RoomRefusal.TooFewCoins)
        {
            var lobbies = Hub.dataManager.appJSONData.lobby_setting.teamup;
            Shortfall.Tell(lobbies.ElementAtOrDefault(NetworkConstant.TeamupLobbyIndexFromID(argLobbyId))?.price ?? 0);
            return;
        }
        if (ResumeGameFunctionality.IsSearchShown)
            LoadUnloadOnlineModePannel.GetInstance()!.OnlineTransitionToState(MainMenuUIPanelState.MainMenuScreen, AnimationType.LEFTENTRY);
        RoomRefusal.Tell(argflag, message);
    }

    /// <summary>The result of an older match has opened.</summary>
    public void HandleOnResultScreen() => OnClose();

    /// <summary>A challenge is over: takes away its banner, and the question whether to leave a match for it.</summary>
    internal void OnEnded(SendChallengeCallbackData challenge)
    {
        Withdraw(challenge._id);
        if (objQuitPopup?.Challenge._id == challenge._id) HandleIssueOnExpired();
        Ended.Raise(challenge);
    }

    /// <summary>Ends the banners of a challenge, whether they show or wait.</summary>
    internal static void Withdraw(string challengeId, bool withNotices = true)
    {
        foreach (var record in Banners.mainNotificationList.OfType<NotificationChallengePvp>().ToArray())
        {
            var mayGo = withNotices || record is not NotificationChallengePvpInfo;
            if (mayGo && record.sendChallengeCallbackData._id == challengeId) Banners.Withdraw(record);
        }
    }

    /// <summary>A friend's yes had to make way, and comes once more: before what others have asked meanwhile.</summary>
    internal static void RepeatYes(SendChallengeCallbackData yes)
    {
        var banner = GetNotificationBase(yes)!;
        banner.priority--;
        Banners.AddNotificationToList(banner);
    }

    // That he has missed what a friend has asked is told soon or not at all, and after what others ask now, also to be his buddies: it
    // would take their place. Who is online comes later still, for in a match that waits until its end.
    static void Queue(SendChallengeCallbackData news, INotification banner)
    {
        var hasMissedIt = news.status == ChallengeStatus.Unanswered && !news.IsMine;
        if (hasMissedIt) banner.priority += 2;
        Banners.AddNotificationToList(banner);
        if (hasMissedIt) instance.After(Soon, () => Banners.WithdrawWaiting(banner));
    }

    // That a friend is online goes without saying once he answers, and he would wait until it has been said.
    static void WithdrawOnline(string friendId)
    {
        foreach (var record in Banners.mainNotificationList.OfType<NotificationGameFriendsOnline>().ToArray())
            if (record.playerId == friendId) Banners.Withdraw(record);
    }

    // A friend who has said yes is waiting, and that a challenge was sent is no news any more.
    // What others ask stays among the requests, and an answer that is under way goes on.
    static void WithdrawOthers(string friendId)
    {
        foreach (var record in Banners.mainNotificationList.OfType<NotificationChallengePvp>().ToArray())
        {
            var challenge = record.sendChallengeCallbackData;
            var mayGo = challenge.notificationStatus is ChallengeBanner.Received or ChallengeBanner.Sent;
            var isAnswered = Banners.currentNotificationObjectQue.GetValueOrDefault(record.id) is { IsShownNotif: true };
            if (mayGo && !isAnswered && challenge.senderId != friendId) Banners.Withdraw(record);
        }
    }

    static ChallengeAnswer? AnswerTo(SendChallengeCallbackData challenge) =>
        instance.Children.OfType<ChallengeAnswer>().FirstOrDefault(answer => answer.Challenge._id == challenge._id);

    static bool HasBanner(SendChallengeCallbackData news) => Banners.mainNotificationList.OfType<NotificationChallengePvp>().Any(banner =>
        banner.sendChallengeCallbackData is var shown && shown._id == news._id && shown.notificationStatus == news.notificationStatus);

    internal QuitPanelScript Ask(QuitPanelScript question)
    {
        objQuitPopup?.Close();
        RunningMatch.Clear();
        return Add(question);
    }

    /// <summary>Between the leaving of a match and the end of the answer, no advert comes and the menu's entries rest.</summary>
    internal void HoldMenu(bool isHeld)
    {
        AcceptBtnClicked = isHeld;
        Banners.AcceptBtnClicked = isHeld;
        CanShowAd = !isHeld;
        Banners.CanShowAd = !isHeld;
    }

    void HandleIssueOnExpired()
    {
        var question = objQuitPopup;
        if (question == null) return;
        question.Close();
        Hub.toastMsg.ShowToast(Constant.msgOnNotificationExpired);
    }
}
