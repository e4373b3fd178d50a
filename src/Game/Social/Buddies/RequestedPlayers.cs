namespace Strivane.Game;

/// <summary>The buddy requests of one match, kept across a restart. Another match begins without any.</summary>
public sealed class RequestedPlayers
{
    /// <summary>Anybody may ask, and only those at the table count.</summary>
    const int MostPending = 20;

    public List<string> listRequestedPlayers = [];
    public List<string> listPendingRequests = [];
    public string currentGameId = "";

    public enum Standing { Stranger, Sent, Pending, Friend }

    public static RequestedPlayers Of(string gameId)
    {
        var kept = GameManager.Instance.dataManager.Kept<RequestedPlayers>(Constant.requestedPlayers);
        return kept.currentGameId == gameId ? kept : new() { currentGameId = gameId };
    }

    /// <summary>What a player is to me. The requests of one who has become a friend are forgotten.</summary>
    public Standing Check(EventJoinGame.PlayerInfo player) => Check(player.userId);

    public Standing Check(string id)
    {
        var isFacebookFriend = FacebookHandler.GetInstance()?.faceBookFriendData.data.userIds.Exists(friend => friend.userId == id) == true;
        if (isFacebookFriend || SocketAddBuddy.IsBuddy(id))
        {
            if (listRequestedPlayers.Remove(id) | listPendingRequests.Remove(id)) Store();
            return Standing.Friend;
        }
        if (listRequestedPlayers.Contains(id)) return Standing.Sent;
        return listPendingRequests.Contains(id) || SocketAddBuddy.IsPending(id) ? Standing.Pending : Standing.Stranger;
    }

    /// <summary>Notes a request that has gone through.</summary>
    public void Add(string userId)
    {
        if (!listRequestedPlayers.Contains(userId)) listRequestedPlayers.Add(userId);
        Store();
    }

    /// <summary>Notes a request that has come in.</summary>
    public void AddPending(string userId)
    {
        if (listPendingRequests.Contains(userId)) return;
        listPendingRequests.Add(userId);
        if (listPendingRequests.Count > MostPending) listPendingRequests.RemoveAt(0);
        Store();
    }

    void Store() => App.Current.Settings.Set(Constant.requestedPlayers, Json.Write(this));
}
