using System.Numerics;
using Strivane.Game.Inbox;

namespace Strivane.Game;

/// <summary>The client of the inbox's server: it keeps the four lists until the next login, and knows where something is unread.</summary>
public sealed partial class InboxManager() : Node("InboxManager")
{
    public News? newsList;
    public MoreGame? moreGameList;
    public Community? communityList;
    public Videos? videosList;

    /// <summary>Somebody has signed in since the window last opened. The window clears it, and drops its cells.</summary>
    public bool isLogoutNews, isLogoutVideo, isLogoutCommunity, isLogoutMoreGame;

    /// <summary>Where a reward flies from.</summary>
    public Vector2 animPos;

    public static InboxManager Instance => App.Current.Get<InboxManager>();

    /// <summary>No news has been answered since the login.</summary>
    public bool IsFreshNews { get; private set; } = true;

    public bool isNewsHit { get; private set; }

    // Each of the lists is told after its answer, also after a failure: then as it was.
    public Signal<News?> OnGetNews { get; } = new();
    public Signal<MoreGame?> OnGetMoreGame { get; } = new();
    public Signal<Community?> OnGetCommunity { get; } = new();
    public Signal<Videos?> OnGetVideos { get; } = new();

    public Signal<string, bool> OnRewardClaim { get; } = new();
    public Signal<string, bool> OnAckStatus { get; } = new();

    /// <summary>The ids that the server has stored as read.</summary>
    public Signal<List<string>> OnSetReadStatus { get; } = new();

    public Signal OnBadgeFlagUpdate { get; } = new();

    static DataManager Data => GameManager.Instance.dataManager;
    static InboxOfflineData ReadHere => InboxOfflineData.Instance;

    public static bool IsUnread(InboxItem entry) => !entry.IR && !ReadHere.CheckReadStatus(entry._id);

    public bool CheckInboxBadge(InboxBadgeType type)
    {
        var unread = newsList?.d.B;
        if (unread == null)
        {
            App.Log.Info("Inbox has no news yet");
            return false;
        }
        return type switch
        {
            InboxBadgeType.News => unread.NBA,
            InboxBadgeType.Video => unread.VBA,
            InboxBadgeType.Coummity => unread.CBA,
            InboxBadgeType.MoreGame => unread.OBA,
            _ => unread.NBA || unread.VBA || unread.CBA || unread.OBA,
        };
    }

    /// <summary>Clears the flag of each list that is here and all read. Only the server sets them.</summary>
    public void SetBadgeFlag()
    {
        if (newsList?.d is { B: var unread } news)
        {
            unread.OBA &= !IsAllRead(moreGameList?.d.O);
            unread.CBA &= !IsAllRead(communityList?.d.C);
            unread.VBA &= !IsAllRead(videosList?.d.V);
            unread.NBA &= !IsAllRead(news.N);
        }
        OnBadgeFlagUpdate.Raise();
    }

    /// <summary>Somebody has signed in: all that is kept, and all that is still on its way, was somebody else's.</summary>
    public void FlushInboxData()
    {
        ReadHere.DeleteKey();
        newsList = null;
        moreGameList = null;
        communityList = null;
        videosList = null;
        isLogoutNews = isLogoutVideo = isLogoutCommunity = isLogoutMoreGame = IsFreshNews = true;
        isNewsHit = false;
        ForgetCalls();
        OnBadgeFlagUpdate.Raise();
    }

    /// <summary>Shows an entry's picture. Should none come, the mark that stands for it shows instead of the sign of waiting.</summary>
    public static void SetIcon(string iconUrl, Image icon, Node loading, Node iconNA)
    {
        loading.Active = true;
        iconNA.Active = false;
        var address = NetworkConstant.Whole(iconUrl);
        if (Data.appJSONData.inboxConfig.inboxIconDownload >= 1) Downloader.DownloadIcon(address, icon, loading, Failed);
        else Downloader.StreamIcon(address, icon, loading, Failed);

        void Failed()
        {
            loading.Active = false;
            iconNA.Active = true;
        }
    }

    static bool IsAllRead(IReadOnlyList<InboxItem>? list) => list is { Count: > 0 } && !list.Any(IsUnread);
}
