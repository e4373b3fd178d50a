/*
 * Fetches two kinds of counts and keeps them in the hub, where the screens read them. Player
 * counts are asked for over the socket or handed in through OnPlayerCount; both ways end in
 * SetPlayerCount, which stores them and raises Counted. Challenge counts come by a separate call
 * and go straight to the panel and the footer.
 */
namespace Strivane.Game;

/// <summary>Asks who plays where, and how many challenges wait.</summary>
public sealed class SocketPlayerCount(MySocketManager mySocketManager) : Node("SocketPlayerCount")
{
    const float Pause = 5;

    Follower? challenges;
    bool isRequestSent;

    public static SocketPlayerCount Instance => MySocketManager.Instance.socketPlayerCount;

    /// <summary>The hub has new counts.</summary>
    public Signal Counted { get; } = new();

    static GameManager Hub => GameManager.Instance;

    /// <summary>Asks at most once in five seconds.</summary>
    public static void EmitPlayerCount() => Instance.Ask();

    public static void GetChallengeCount() =>
        new Call(NetworkConstant.challengesCount) { Via = Via.Bearer }
            .Send(Instance, SessionManager.ForThisAccount<SocketChallengeCountData?>(OnChallengeCountCallBack));

    /// <summary>The same after news of a challenge, of which anybody at Facebook may send many.</summary>
    public static void FollowChallenges() => (Instance.challenges ??= new(Instance, GetChallengeCount)).Follow();

    /// <summary>How many play in the lobby at a position of its list; null for nobody, and if that isn't known or shown.</summary>
    public static int? In(OMPGameType kind, string gameType, int position)
    {
        var counts = Hub.socketPlayerCountData?.data;
        if (counts is not { isShow: 1 }) return null;
        var list = gameType == GameType.freeStyle ? InFreeStyle(counts, kind) : InBlackAndWhite(counts, kind);
        // Position -1, one past the end and a count of 0 all give null, so callers need not check
        // the range.
        return position >= 0 && position < list.Count && list[position] > 0 ? list[position] : null;
    }

    public void OnPlayerCount(SocketPlayerCountData counts) => SetPlayerCount(counts);

    void Ask()
    {
        // Without a connection no pause begins, so the first call after connecting goes out. Calls
        // at 0, 3 and 6 seconds send at 0 and 6; the one at 3 is dropped, not put off.
        if (!mySocketManager.isGlobalConnect || isRequestSent) return;
        isRequestSent = true;
        After(Pause, SetRequestSent);
        mySocketManager.Emit<SocketPlayerCountData>(NetworkConstant.playerCount, null, this, EmitPlayerCountCallback);
    }

    static List<int> InFreeStyle(PlayerCountData counts, OMPGameType kind)
    {
        if (kind.IsTeamUp) return counts.FSPUBTEAMUPA;
        // Free style has no VIP counts here; the empty list makes In return null.
        return kind.IsVip ? [] : counts.FSA;
    }

    static List<int> InBlackAndWhite(PlayerCountData counts, OMPGameType kind)
    {
        if (kind.IsTeamUp) return counts.BWPUBTEAMUPA;
        return kind.IsVip ? counts.BWVIPA : counts.BWA;
    }

    void SetRequestSent() => isRequestSent = false;

    void EmitPlayerCountCallback(SocketPlayerCountData? counts)
    {
        // A null answer leaves the earlier counts in place and raises nothing.
        if (counts != null) SetPlayerCount(counts);
    }

    void SetPlayerCount(SocketPlayerCountData counts)
    {
        Hub.socketPlayerCountData = counts;
        Hub.timeOfPlayerCountFetch = App.Now;
        Hub.isTimeOfPlayerCountFetch = true;
        // An empty id doesn't erase the stored one. This comes before Counted, so listeners
        // already find the new id and counts.
        if (counts.data.lastGameId != "") GameProperties.OnlineGameId.SetValue(counts.data.lastGameId);
        Counted.Raise();
    }

    static void OnChallengeCountCallBack(SocketChallengeCountData? count)
    {
        // Facebook accounts get the count only if MenuFooter.SeesFriends holds; other logins need
        // no such check.
        var mayShow = Hub.dataManager.PlayerProfileData.loginType != LoginType.Facebook || MenuFooter.SeesFriends;
        if (count != null && mayShow) SetChallengeCount(count);
    }

    static void SetChallengeCount(SocketChallengeCountData count)
    {
        // Stored before the panel and the badge are told, so that both can read the new count.
        Hub.socketChallengeCountData = count;
        App.Current.Find<PVPChallengePanel>()?.OnChallengesCounted();
        if (GameUtility.IsInMenu) ItroGameController.GetInstance()?.uiMainMenuFooter.SetBadge();
    }
}
