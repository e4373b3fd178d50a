using System.Numerics;
using System.Security.Cryptography;
using Newtonsoft.Json;
using Strivane.Game.Inbox;

namespace Strivane.Game;

// The calls to the inbox's server, and their answers.
public sealed partial class InboxManager
{
    const string Sorted = "?sortBy=S%7Casc", Platform = "AND";
    const string First = "0", Refresh = "1";
    const int MostEntries = 50;

    // A claim that is tried again is sent with its first key, so the server doesn't pay it twice.
    readonly Dictionary<string, string> claimKeys = [];
    Node? listener;

    /// <summary>Owns the calls of one login. It is destroyed at the next one, and then their answers are dropped.</summary>
    Node Listener => listener ??= Add(new Node("Calls"));

    static APIPlayerProfileData Profile => Data.PlayerProfileData;
    static PanelInbox? Panel => App.Current.Find<PanelInbox>();

    /// <summary>The news of a login; what was read on this machine is reported first.</summary>
    public void GetNews()
    {
        if (!isNewsHit) ReportThenFetch(First);
    }

    public void RefrashNews() => ReportThenFetch(Refresh);

    /// <param name="tag">"0" fetches only if no news is held; "1" refreshes what is.</param>
    public void FetchNews(string tag)
    {
        if (isNewsHit || (tag == First && newsList != null)) return;
        isNewsHit = true;
        new Call(NetworkConstant.inboxNews + Sorted)
        {
            Via = Via.Inbox,
            ["CSH"] = Profile.cash,
            ["CNS"] = Profile.coins,
            ["LVL"] = Profile.level,
            ["IPS"] = Profile.iapPacks,
            ["P"] = Platform,
            ["V"] = NetworkConstant.GetAppVersion(),
        }.Send(Listener, reply => OnNews(Open<News>(reply, static news => Shorten(news.d.N)), tag));
    }

    public void GetMoreGame() => GetList<MoreGame>(NetworkConstant.inboxMoreGame, static games => Shorten(games.d.O), list =>
    {
        moreGameList = list ?? moreGameList;
        OnGetMoreGame.Raise(moreGameList);
    });

    public void GetCommunity() => GetList<Community>(NetworkConstant.inboxCommunity, static community => Shorten(community.d.C), list =>
    {
        communityList = list ?? communityList;
        OnGetCommunity.Raise(communityList);
    });

    public void GetVideos() => GetList<Videos>(NetworkConstant.inboxVideos, static videos => Shorten(videos.d.V), list =>
    {
        videosList = list ?? videosList;
        OnGetVideos.Raise(videosList);
    });

    public void SetReadStatus(List<string> ids, string tag) => Report(ids, () => FetchNews(tag));

    public void SynchReadStatus(List<string> ids)
    {
        if (ids.Count > 0) Report(ids, null);
    }

    public void ClaimReward(string id, Vector2 animPos)
    {
        this.animPos = animPos;
        claimKeys.TryAdd(id, Call.NewKey());
        Ask(new(NetworkConstant.inboxClaim) { Via = Via.Inbox, Toast = true, Key = claimKeys[id], ["id"] = id },
            reply => OnRewardClaim.Raise(id, TakeReward(id, reply)));
    }

    public void SetAckStatus(string id) =>
        Ask(new(NetworkConstant.inboxAckStatus)
        {
            Via = Via.Inbox,
            Toast = true,
            ["id"] = id,
        }, reply => OnAckStatus.Raise(id, reply.Succeeded));

    void ReportThenFetch(string tag)
    {
        if (ReadHere.GetIds() is { Count: > 0 } ids) SetReadStatus(ids, tag);
        else FetchNews(tag);
    }

    void OnNews(News? answer, string tag)
    {
        IsFreshNews = isNewsHit = false;
        if (answer != null && tag == Refresh && newsList != null) Renew(newsList.d, answer.d);
        else newsList = answer ?? newsList;
        OnGetNews.Raise(newsList);
        SetBadgeFlag();
    }

    // Takes the server's flags, except for the lists that have been fetched: those know by themselves what is unread.
    void Renew(NewsData held, NewsData fresh)
    {
        held.N = fresh.N;
        held.B.NBA = fresh.B.NBA;
        held.E = fresh.E;
        if (videosList == null) held.B.VBA = fresh.B.VBA;
        if (communityList == null) held.B.CBA = fresh.B.CBA;
        if (moreGameList == null) held.B.OBA = fresh.B.OBA;
    }

    /// <summary>Every entry is a card with a picture, so only the first ones are kept.</summary>
    static void Shorten<T>(List<T> entries)
    {
        if (entries.Count > MostEntries) entries.RemoveRange(MostEntries, entries.Count - MostEntries);
    }

    void GetList<T>(string path, Action<T> shorten, Action<T?> handler) where T : class, new() =>
        new Call($"{path}{Sorted}&P={Platform}&V={NetworkConstant.GetAppVersion()}") { Via = Via.Inbox }
            .Send(Listener, reply => handler(Open(reply, shorten)));

    void Report(List<string> ids, Action? then) => new Call(NetworkConstant.inboxReadStatus)
    {
        Via = Via.Inbox,
        Toast = true,
        ["RID"] = ids,
    }
        .Send(Listener, reply =>
        {
            // The ids are removed from this machine's list now, so the entries themselves must be marked as read.
            var stored = Open<ReadStatus>(reply)?.d.RID ?? [];
            IEnumerable<InboxItem>?[] lists = [newsList?.d.N, videosList?.d.V, communityList?.d.C, moreGameList?.d.O];
            foreach (var entry in lists.SelectMany(static list => list ?? [])) entry.IR |= stored.Contains(entry._id);
            OnSetReadStatus.Raise(stored);
            then?.Invoke();
        });

    /// <summary>A call during which the inbox takes no taps.</summary>
    void Ask(Call call, Action<Reply> handler)
    {
        Panel?.loadingWindow.Active = true;
        call.Send(Listener, reply =>
        {
            Panel?.loadingWindow.Active = false;
            handler(reply);
        });
    }

    bool TakeReward(string id, Reply reply)
    {
        var now = reply.Succeeded ? reply.Read<InboxReward>()?.data : null;
        if (now is not { CNS: >= 0, CSH: >= 0 }) return false;
        var isCoins = now.TYP == "coins";
        var gain = Math.Max(1, isCoins ? now.CNS - Profile.coins : now.CSH - Profile.cash);
        Profile.coins = now.CNS;
        Profile.cash = now.CSH;
        Data.SavePlayerProfile();
        newsList?.d.N.Find(entry => entry._id == id)?.IC = true;
        CoinAnimator.Instance.FlyReward(animPos, coins: isCoins ? gain : 0, cash: isCoins ? 0 : gain);
        return true;
    }

    void ForgetCalls()
    {
        listener?.Destroy();
        listener = null;
        claimKeys.Clear();
        Panel?.loadingWindow.Active = false;
    }

    /// <summary>The record of an answer whose data is encrypted; null on any failure, and for "not modified".</summary>
    T? Open<T>(Reply reply, Action<T>? shorten = null) where T : class, new()
    {
        if (!reply.Succeeded) return null;
        try
        {
            var answer = Json.Parse(reply.Text);
            if (answer.GetValueOrDefault("d") is string encrypted)
            {
                // Some servers escape the text once too often.
                var text = EncryptionDecryptionManager.DecryptStr(encrypted, addPading: true, useRandomKey: false);
                answer["d"] = Json.Parse(Json.IsWhole(text) ? text : text.Replace("\\", ""));
            }
            if (answer.GetValueOrDefault("d") is not JsonTree) return null;
            var record = Json.Merge(new T(), answer);
            shorten?.Invoke(record);
            return record;
        }
        catch (Exception fault) when (fault is JsonException or FormatException or CryptographicException)
        {
            App.Log.Info($"An answer of the inbox can't be read: {fault.Message}");
            return null;
        }
    }
}
