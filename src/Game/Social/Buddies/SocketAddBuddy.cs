namespace Strivane.Game;

/// <summary>Asks others to be the player's buddies, and hears their requests. The rest of the game asks it who is whose buddy.</summary>
public sealed class SocketAddBuddy(MySocketManager owner) : BuddyService("SocketAddBuddy", owner)
{
    /// <summary>The last request that was sent or received.</summary>
    public RootOfAddBuddy AddBuddyData = new();
    public AddBuddyResponse addBuddyResponse = new();

    public static SocketAddBuddy Instance => MySocketManager.Instance.socketAddBuddy;

    /// <summary>What somebody is to the player may have changed.</summary>
    public Signal OnAddRequestedPlayers { get; } = new();

    /// <summary>That player has been asked from a match.</summary>
    public Signal<string> onAddRequestedPlayersGameOver { get; } = new();

    /// <summary>Somebody asks to be the player's buddy.</summary>
    public static bool HasPendingBuddies => Requests.Count > 0;

    /// <summary>There are buddies, challenges, requests or recent players to list.</summary>
    public static bool KnowsAnybody =>
        Instance.Buddies.Count > 0
        || HasPendingBuddies
        || MySocketManager.Instance.eventRecentList.classData.d.buddies.Count > 0
        || GameManager.Instance.dataManager.requestListData.d.challenges.Count > 0;

    static List<PendingBuddy> Requests => MySocketManager.Instance.eventPendingBuddies.rootPendingBuddies.d.list;

    public static bool IsBuddy(string userId) => Instance.Buddies.Exists(buddy => buddy._id == userId);

    /// <summary>That player has asked to be my buddy.</summary>
    public static bool IsPending(string userId) => Requests.Exists(request => request.userId == userId);

    /// <param name="argId">The player who is asked to be my buddy.</param>
    /// <param name="asked">For the screens of a match: called when the request has gone through.</param>
    public static void AddBuddyAPI(string argId, Action? asked = null) => Instance.Send(
        NetworkConstant.addBuddyRequest,
        reply => Instance.AddBuddyCallback(reply, asked),
        ("userId", OwnId), ("buddyId", argId));

    /// <summary>Fetches anew the lists that are named.</summary>
    public static void EmitRequestBuddyList(bool argFbFriends, bool argBuddyList, bool argRecentPlayersList, bool argRequestList)
    {
        App.Current.Log.Info(nameof(EmitRequestBuddyList));
        var sockets = MySocketManager.Instance;
        if (argFbFriends) FacebookHandler.GetInstance()?.GetMyFBFriendsData();
        if (argBuddyList) sockets.eventMyBuddyList.GetList(0);
        if (argRecentPlayersList) sockets.eventRecentList.GetList(0);
        if (!argRequestList) return;
        var keep = OnSuccess<PVPChallengeList>(static list => GameManager.Instance.dataManager.requestListData = list);
        SocketPVPChallenge.APIChallengeList(SessionManager.ForThisAccount(keep), false);
        sockets.eventPendingBuddies.GetList(0);
    }

    /// <summary>The same request on the event line.</summary>
    public void EmitAddBuddy(string argId, Action<AddBuddyResponse> ack) =>
        mySocketManager.Ask(NetworkConstant.addBuddy, new Dictionary<string, object?> { ["buddyId"] = argId }, this, ack);

    public void OnAddBuddy(RootOfAddBuddy request)
    {
        AddBuddyData = request;
        if (GameUtility.GetActiveScene() == SceneState.OMP)
        {
            var match = App.Find<OnlineScene>()?.Events?.JoinGame.data._id ?? GameProperties.OnlineGameId.GetValue();
            RequestedPlayers.Of(match).AddPending(request.d.senderId);
        }
        Announce(GetAddBuddyNotificationInfo(request.d));
        OnAddRequestedPlayers.Raise();

        // A player who doesn't answer on the banner finds the request in the friends' panel, and its badge counts it.
        mySocketManager.eventPendingBuddies.Follow();
    }

    public static INotification GetAddBuddyNotificationInfo(DataOfAddBuddy d)
    {
        const float Time = HeaderNotificationManager.normalInteractiveNotificationTimer;
        return new NotificationAddBuddy(d.priority, d.senderId, d._id, d.s_name, d.s_profile, d.level, Time, d.loginType)
        {
            typeNotification = NotificationType.AddBuddyRequest,
        };
    }

    public static INotification GetAddBuddyNotificationSentInfo(DataOfAddBuddy d) => d.Banner(NotificationType.BuddyRequestSent);

    void AddBuddyCallback(Reply reply, Action? asked)
    {
        if (reply.Succeeded)
        {
            addBuddyResponse = reply.Read<AddBuddyResponse>() ?? new();
            AddBuddyData = reply.Read<RootOfAddBuddy>() ?? new();
            Announce(GetAddBuddyNotificationSentInfo(AddBuddyData.d));
            if (GameUtility.IsInMenu) Reports.FireBuddyRequestEvent(FirebaseConstants.inGameAddBuddyKey);
            else TellAsked(addBuddyResponse.d.senderId, asked);
        }
        else if (AddBuddyResponse.Refusal(reply) is { } refusal)
        {
            addBuddyResponse = refusal;
            if (refusal.Reason() == AddBuddyResponse.Pending) TellAsked(refusal.d._id, asked);
            else if (refusal.Reason() == AddBuddyResponse.Full && refusal.d._id != "")
                mySocketManager.eventRecentList._DelegateOnMaxBuddyReachOnRecent.Raise(refusal.d._id);
        }
    }

    void TellAsked(string userId, Action? asked)
    {
        asked?.Invoke();
        OnAddRequestedPlayers.Raise();
        onAddRequestedPlayersGameOver.Raise(userId);
    }
}
