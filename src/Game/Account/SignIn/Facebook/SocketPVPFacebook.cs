namespace Strivane.Game;

/// <summary>Asks our server which of the player's Facebook friends are online.</summary>
public sealed class SocketPVPFacebook() : Node("SocketPVPFacebook")
{
    /// <summary>For so many seconds an answer holds.</summary>
    public const int mFriendsFecthInterval = 30;

    /// <summary>When the last answer no longer holds.</summary>
    public DateTime mLastFetchTime;

    public static SocketPVPFacebook Instance => App.Current.Get<SocketPVPFacebook>();

    /// <summary>The callback gets null for a refusal.</summary>
    public void EmitFbOnlineStatus(FbUserIdData argFbUserIdData, Action<OnFbOnlineStatus?> argCallback)
    {
        var sockets = MySocketManager.Instance;
        if (sockets.isGlobalConnect && argFbUserIdData.userIds.Count > 0)
            sockets.Ask<OnFbOnlineStatus>(NetworkConstant.fbOnlineStatus, Json.Write(argFbUserIdData), this,
                answer => argCallback(sockets.callBackData.status == NetworkConstant.responseSuccessCode ? answer : null));
    }
}
