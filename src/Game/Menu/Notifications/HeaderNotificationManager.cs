namespace Strivane.Game;

/// <summary>
/// The queue of the banners at the head of the screen: it holds three, and shows one at a time, the smallest priority first.
/// </summary>
public sealed partial class HeaderNotificationManager : Node
{
    public const int maxListCount = 3;

    /// <summary>Where a banner stands while it is hidden, and while it shows.</summary>
    public const float topPosition = 300, bottomPosition = Notification.Shown;

    /// <summary>How long banners stay.</summary>
    public const float notificationRequestTimer = 30, notificationStatusTimer = 15;
    public const float shortNotificationTimer = 3.5f, normalInteractiveNotificationTimer = 5.5f;

    const float WideZoom = 1.3f;

    /// <summary>The records that wait, and the one on the screen.</summary>
    public readonly List<INotification> mainNotificationList = [];

    public readonly Dictionary<int, NotificationView> currentNotificationObjectQue = [];

    /// <summary>A banner has the screen.</summary>
    public bool isNotificationInQue;

    readonly HashSet<string> onlineFriendsNotificationIdList = [];
    int idCount;

    public HeaderNotificationManager() : base("HeaderNotificationManager")
    {
        Persistent = true;
        Layer = Layers.Notices;
    }

    public static HeaderNotificationManager Instance => App.Current.Get<HeaderNotificationManager>();

    /// <summary>An invitation was accepted: the menu goes straight on to the search.</summary>
    public bool AcceptBtnClicked { get; set; }

    /// <summary>False while the player leaves a match for a challenge.</summary>
    public bool CanShowAd { get; set; } = true;

    /// <summary>How much larger banners are in this window.</summary>
    internal static float Zoomed => WideCanvas.Growth(App.Current.Width, App.Current.Height) > 1 ? WideZoom : 1;

    static GameManager Hub => GameManager.Instance;

    public void AddNotificationToList(INotification notificationScript)
    {
        if (!CheckPriorityAndCapNotification(notificationScript))
        {
            App.Log.Info($"  Not added notification  {Json.Write(notificationScript)}");
            return;
        }
        App.Log.Info($"  Adding notification   {Json.Write(notificationScript)}");
        notificationScript.id = ++idCount;
        notificationScript.managerInstance = this;
        mainNotificationList.Add(notificationScript);
        SortNotificationList();
    }

    /// <summary>Whether there is room for a newcomer; in a full list it takes that of the last, if it is more urgent.</summary>
    public bool CheckPriorityAndCapNotification(INotification notificationScript)
    {
        if (mainNotificationList.Count < maxListCount) return true;
        if (notificationScript.CompareTo(mainNotificationList[^1]) >= 0) return false;
        RemoveNotificationFromList(mainNotificationList[^1].id);
        return true;
    }

    /// <summary>Of equal ones the earlier comes first.</summary>
    public void SortNotificationList() =>
        mainNotificationList.Sort(static (one, other) => one.CompareTo(other) is not 0 and var order ? order : one.id - other.id);

    public void RemoveNotificationFromList(int idNotification) => mainNotificationList.RemoveAll(record => record.id == idNotification);

    /// <summary>Ends a banner, whether it shows or waits.</summary>
    internal void Withdraw(INotification record)
    {
        if (currentNotificationObjectQue.GetValueOrDefault(record.id) is { } shown) shown.ExitNotification();
        else RemoveNotificationFromList(record.id);
    }

    /// <summary>The same, but one that shows already stays.</summary>
    internal void WithdrawWaiting(INotification record)
    {
        if (!currentNotificationObjectQue.ContainsKey(record.id)) RemoveNotificationFromList(record.id);
    }

    /// <summary>Ends all of them.</summary>
    internal void WithdrawAll()
    {
        foreach (var record in mainNotificationList.ToArray()) Withdraw(record);
    }

    /// <summary>Whether a banner would suit what the player is doing.</summary>
    public bool CheckCanShowNotification() =>
        !isNotificationInQue && !Hub.isAlreadyOneChallengeResponded && !Hub.isLoadingEnable && !SceneHolds()
        && !SessionManager.Instance.IsForceUpdateAvailable() && !SessionManager.Instance.IsUnderMaintenanceAvailable();

    /// <summary>
    /// Banners step aside while a chest or a window of the platform is open, such as that of a payment: nothing may lead the player
    /// away from those. They also do for a popup whose cross, or way back, lies where they stand.
    /// </summary>
    internal static bool MustStandAside()
    {
        var app = App.Current;
        if (ViewManager.GetEnabledView() != null || app.Root.Children.Any(static node => node is Dialog)) return true;
        var foot = app.Height - 2 * Zoomed * -bottomPosition;
        var ribbons = app.Root.AllActive().OfType<Ribbon>();
        return ribbons.Any(ribbon => ribbon.CanvasMiddle.Y > foot && ribbon.Children.OfType<Button>().Any());
    }

    /// <summary>False only for an invitation into the very match that is being played.</summary>
    public static bool CheckIfSameGame(INotification notification) =>
        GameUtility.GetActiveScene() != SceneState.OMP || notification is not NotificationChallengePvp invitation
        || invitation.sendChallengeCallbackData.gameId != GameProperties.OnlineGameId.GetValue();

    public void CreateNotificationObject(INotification notifScript)
    {
        var view = GetNotificationPrefabs(notifScript.typeNotification)?.Invoke();
        if (view == null)
        {
            App.Log.Info(" Notification object not found ");
            RemoveNotificationFromList(notifScript.id);
            isNotificationInQue = false;
            return;
        }
        App.Log.Info(" Notification object found ");
        view.notificationScript = notifScript;
        currentNotificationObjectQue[notifScript.id] = view;
        Add(view);
        Announce(shown: true);
    }

    public static Func<NotificationView>? GetNotificationPrefabs(NotificationType type) => HeaderBanners.Makers.GetValueOrDefault(type);

    public void DestroyNotificationObject(int id)
    {
        if (!currentNotificationObjectQue.Remove(id, out var view)) return;
        RemoveNotificationFromList(id);
        view.Destroy();
        App.Log.Info(" Destroy Notification Object ");
        Announce(shown: false);
    }

    /// <summary>Each friend is announced once in a run.</summary>
    public bool IsFriendAlreadyCameOnlineOnce(string id) => onlineFriendsNotificationIdList.Contains(id);

    public void AddIdToOnlineFriendsList(string id) => onlineFriendsNotificationIdList.Add(id);

    public INotification GetAddBuddyNotificationMaxLimitInfo(AddBuddyResponseData addBuddyData) =>
        new NotificationMaxLimitReached(addBuddyData.priority, addBuddyData.currentBuddy, addBuddyData.maxBuddy, shortNotificationTimer)
        {
            typeNotification = NotificationType.MaxLimitReached,
        };

    protected override void OnFrame(float time)
    {
        // A buddy request may cover an online result, so it needn't wait there behind a challenge.
        var head = mainNotificationList.Find(static record => record is not NotificationChallengePvp || record.CheckCanShowNotification());
        if (head == null) return;
        if (!CheckCanShowNotification() || !head.CheckCanShowNotification() || MustStandAside()) return;
        if (head.typeNotification == NotificationType.PvpTeamUpRequestReceived && !CheckIfSameGame(head))
            RemoveNotificationFromList(head.id);
        else head.PopInNotification();
    }

    /// <summary>Lessons, results and searches: nothing may call the player away from them.</summary>
    internal static bool SceneHolds() => GameUtility.GetActiveScene() switch
    {
        SceneState.TUTORIAL or SceneState.TUTORIALMATCH or SceneState.LOADER => true,
        SceneState.COMPUTER or SceneState.LMP or SceneState.CHALLENGE => RunningMatch.IsOver,
        SceneState.MAINMENU => LoadUnloadOnlineModePannel.GetInstance()?._OnlineCurrState == MainMenuUIPanelState.SearchingPlayerPannel,
        _ => false,
    };

    // Moves the toast down and hides the advert while a banner is shown.
    static void Announce(bool shown)
    {
        Hub.toastMsg.MakeRoom(forBanner: shown);
        BannerAdsController.onDidBannerShow(BannerScreen.BANNER_NOTIFICATION, !shown);
    }
}
