namespace Strivane.Game;

// The friends. Facebook tells their names, once in a login; our server tells who of them is online.
public sealed partial class FacebookHandler
{
    /// <summary>The server ends a line on which a longer question comes, and tells no more of them.</summary>
    const int MostAsked = 100, LongestId = 64;

    Routine? getFbFriendsData;

    public bool _IsFriendsFetched { get; private set; }

    public OnFbOnlineStatus faceBookFriendData { get => field ??= Data.Kept<OnFbOnlineStatus>(Constant.facebookFriendData); private set; }

    /// <summary>The list is new while a panel of friends is open.</summary>
    public Signal FriendsChanged { get; } = new();

    static bool IsConnected => IsOnline && MySocketManager.Instance.isGlobalConnect;

    public void GetMyFBFriendsData()
    {
        if (!_IsFriendsFetched && Facebook.IsInitialized && IsLoggedIn && IsConnected && CheckIfPerUserFriendAdded())
            Facebook.API("/me?fields=friends.limit(5000).fields(id,name)", HttpMethod.Get, OnFriends);
        else
            Session.fbButtonClicked = false;
    }

    /// <summary>Asks who of them is online, unless the last answer still holds; <paramref name="known"/> is called in both cases.</summary>
    public void GetFriendsData(Action<OnFbOnlineStatus>? known = null)
    {
        var emitter = SocketPVPFacebook.Instance;
        if (emitter.mLastFetchTime > App.Now)
        {
            known?.Invoke(faceBookFriendData);
            return;
        }
        var asked = from friend in faceBookFriendData.data.userIds
                    where friend.fbId.Length <= LongestId
                    select new FbUserIdData.UserIds { userId = friend.userId, fbId = friend.fbId };
        emitter.EmitFbOnlineStatus(new() { userIds = [.. asked.Take(MostAsked)] }, answer => OnFbOnlineStatus(answer, known));
    }

    public void ForgetFriends()
    {
        faceBookFriendData = new();
        _IsFriendsFetched = false;
        App.Settings.Delete(Constant.facebookFriendData);
        SocketPVPFacebook.Instance.mLastFetchTime = App.Now;
    }

    static IEnumerable<Wait> GetFbFriendsData()
    {
        yield return Wait.Until(static () => IsConnected);
        SocketAddBuddy.EmitRequestBuddyList(true, false, false, false);
    }

    void OnFriends(FacebookResult result)
    {
        if (Profile.loginType != LoginType.Facebook) return;
        if (result.Error != "")
        {
            FbLogutAfterRevokeFormApp();
            App.Log.Error(result.Error);
            return;
        }
        _IsFriendsFetched = true;
        ConvertFbDataToSVData(Json.Read<FaceBookFriendData>(result.RawResult));
        if (Panel is MainMenuUIPanelState.PVPChallengePanel or MainMenuUIPanelState.PanelPVP) FriendsChanged.Raise();
        else if (Session.fbButtonClicked) GetFriendsData();
        Session.fbButtonClicked = false;
    }

    /// <summary>Facebook says who belongs to the list and how they are called; what our server has said of them stays.</summary>
    void ConvertFbDataToSVData(FaceBookFriendData answer)
    {
        var known = faceBookFriendData.data.userIds.ToLookup(static friend => friend.fbId);
        var friends = answer.friends.data.Select(Friend);
        faceBookFriendData.data.userIds = [.. friends.OrderBy(static friend => friend.name, StringComparer.CurrentCulture)];
        SaveFriends();

        UserIdOnlineStatus Friend(Datum person)
        {
            var friend = known[person.id].FirstOrDefault() ?? new() { fbId = person.id };
            friend.name = person.name;
            return friend;
        }
    }

    void OnFbOnlineStatus(OnFbOnlineStatus? answer, Action<OnFbOnlineStatus>? known)
    {
        if (answer == null) return;
        SocketPVPFacebook.Instance.mLastFetchTime = App.Now.AddSeconds(SocketPVPFacebook.mFriendsFecthInterval);
        faceBookFriendData = answer;
        SaveFriends();
        known?.Invoke(answer);
    }

    void SaveFriends() => App.Settings.Set(Constant.facebookFriendData, Json.Write(faceBookFriendData));
}
