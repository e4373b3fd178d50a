/*
 * Asks the server for the store, spin wheel, video, lobby, team-up and queen chest tables and puts
 * the answers into the held data. A login goes through CallLoadDefaultDataFromServer, which sends
 * a batch of requests without waiting for one before the next. A request carries the version that
 * Confirmed gives for its path, and, but for the queen chest, an answer must pass
 * Confirmed.Replaces before it takes the held table's place and is saved. FetchTable holds what
 * the store, wheel, lobby and video requests share.
 */
namespace Strivane.Game;

// The server's tables. The game always holds a copy of each. It takes the first one that the server sends in a run,
// and then any other version.
public partial class SessionManager
{
    /// <summary>The last answer about the store.</summary>
    public StoreVersionGetData storeVersionGetData { get; private set; } = new();

    /// <summary>The server has spoken about the spin wheel or the videos.</summary>
    public Signal onRewardTablesArrived { get; } = new();

    /// <summary>The server has spoken about the queen chest.</summary>
    public Signal onQueenChestArrived { get; } = new();

    static ConfirmedTables Confirmed => Data.Confirmed;

    // Not during an online match, whose events come first.
    static bool CanFetchTables => IsOnline && HasToken && GameUtility.GetActiveScene() != SceneState.OMP;

    /// <summary>Fetches the tables, once for each login.</summary>
    public void CallLoadDefaultDataFromServer()
    {
        // The flag is set before the requests go out, so a second call while the answers are
        // pending sends nothing. LoadDefaultDataFromServer itself has no such guard.
        if (_LoadDefaultDataFromServerRequested) return;
        _LoadDefaultDataFromServerRequested = true;
        LoadDefaultDataFromServer();
    }

    /// <summary>
    /// Each request checks its own conditions, so one that is held back does not stop the rest. The
    /// cash videos and the queen chest are not in this batch: RequestMenuAds and
    /// GetQueenChestboxJson fetch them.
    /// </summary>
    public void LoadDefaultDataFromServer()
    {
        App.Log.Info(nameof(LoadDefaultDataFromServer));
        StoreVersionGetData(Hub.StoreData.version);
        SpinWheelJsonRequest();
        MenuAdsJsonRequest(Data.watchVideoEncapsulator.d.version);
        GetOnlineLobbyList();
        GetTeamupGameOverIAP();
        GiftAPI.FetchGiftConfig();
    }

    public void StoreVersionGetData(int storeVersion)
    {
        if (!CanFetchTables) return;
        var call = new Call(NetworkConstant.getIapList)
        {
            ["version"] = Confirmed.VersionOf(NetworkConstant.getIapList, storeVersion),
            ["s_device_type"] = NetworkConstant.GetPlatfromCode(),
        };
        FetchTable<StoreVersionGetData>(call, answer =>
        {
            // Kept even when the version is the same and the store below stays as it is.
            storeVersionGetData = answer;
            if (!Confirmed.Replaces(NetworkConstant.getIapList, answer.d.version, Hub.StoreData.version)) return;
            // The answer becomes a Store by way of its JSON, so the two types must agree in their
            // JSON names. The store is then an object of its own, apart from the kept answer.
            Hub.StoreData = Json.Read<Store>(Json.Write(answer.d));
            Hub.SaveCoinStoreJson();
        });
    }

    public void SpinWheelJsonRequest()
    {
        if (!CanFetchTables) return;
        const string path = NetworkConstant.spinJsonVersionCheck;
        var call = new Call(path) { ["version"] = Confirmed.VersionOf(path, Data.spinWheelRoot.d.version) };
        FetchTable<SpinWheelRoot>(WithApp(call), answer =>
        {
            if (Confirmed.Replaces(path, answer.d.version, Data.spinWheelRoot.d.version))
            {
                Data.spinWheelRoot = answer;
                Data.SaveSpinWheelJson();
            }
            // Raised outside the condition: listeners hear that the server has answered even if
            // the table is unchanged.
            onRewardTablesArrived.Raise();
        });
    }

    public void RequestMenuAds()
    {
        MenuAdsJsonRequest(Data.watchVideoEncapsulator.d.version);
        MenuAdsCashJsonRequest(Data.watchVideoCashEncapsulator.d.version);
    }

    public void MenuAdsJsonRequest(int currentVersion) =>
        FetchVideos(VideoLadder.Coins, NetworkConstant.menuAdsVersionCheck, currentVersion, static (table, end) =>
        {
            // A null table means that the held version still stands; the end of the waiting time
            // is new in either case.
            if (table != null) Data.watchVideoEncapsulator = table;
            Data.menuAdsTimer = end;
        });

    public void MenuAdsCashJsonRequest(int currentVersion) =>
        FetchVideos(VideoLadder.Cash, NetworkConstant.menuAdsCashVersionCheck, currentVersion, static (table, end) =>
        {
            if (table != null) Data.watchVideoCashEncapsulator = table;
            Data.menuAdsCashTimer = end;
        });

    public void GetOnlineLobbyList()
    {
        if (!CanFetchTables) return;
        const string path = NetworkConstant.getOnlineLobby;
        var version = Confirmed.VersionOf(path, Data.onlineLobbyRoot.d.version);
        FetchTable<OnlineLobbyRoot>(new(path) { ["version"] = version }, static answer =>
        {
            if (!Confirmed.Replaces(path, answer.d.version, Data.onlineLobbyRoot.d.version)) return;
            Data.onlineLobbyRoot = answer;
            Data.SaveOnlineLobbyJson();
        });
    }

    public void GetTeamupGameOverIAP()
    {
        if (!CanFetchTables) return;
        const string path = NetworkConstant.GetTeamupGameOverIAP;
        // Sent without FetchTable, so it has to check for null itself, and its answer does not set
        // _LoadDefaultDataFromServerLoaded.
        new Call(path)
        {
            ["version"] = Confirmed.VersionOf(path, Data._TeamupGameOverIAPClass.version),
            ["s_device_type"] = NetworkConstant.GetPlatfromCode(),
        }.Send<TeamupGameOverIAPRoot>(this, static answer =>
        {
            if (answer == null || !Confirmed.Replaces(path, answer.d.version, Data._TeamupGameOverIAPClass.version)) return;
            Data._TeamupGameOverIAPClass = answer.d;
            Data.SaveTeamupIAPData();
        });
    }

    /// <summary>Unlike the other tables, this one is merged whatever its version.</summary>
    public void GetQueenChestboxJson()
    {
        // A wider gate than CanFetchTables in one respect: a login will do in place of being
        // online.
        if (!GameUtility.IsInMenu || !HasToken || !(IsOnline || HasLogin)) return;
        const string path = NetworkConstant.getQueenChestboxJson;
        new Call(path) { ["version"] = Confirmed.VersionOf(path, Data.queenchestboxJson.d.version) }.Send(this, reply =>
        {
            if (!IsAccepted(reply)) return;
            Confirmed.Confirm(path);
            // The merge writes into the held object instead of replacing it, so a field that the
            // reply leaves out keeps its value.
            Json.Merge(Data.queenchestboxJson, reply.Text);
            Data.SaveQueenChestJson();
            onQueenChestArrived.Raise();
        });
    }

    /// <param name="hold">Keeps the table, if it is another, and when its waiting time ends, in milliseconds of the game's clock.</param>
    void FetchVideos(VideoLadder ladder, string path, int version, Action<WatchVideoEncapsulator?, float> hold)
    {
        if (!CanCall) return;
        var call = new Call(path) { ["version"] = Confirmed.VersionOf(path, version) };
        FetchTable(call, ForThisAccount<WatchVideoEncapsulator>(answer =>
        {
            // The table as it was before hold may replace it. Its timers, free value and index are
            // refreshed in place because an answer of the same version is otherwise dropped. Its
            // version is left alone, since Replaces compares with it below.
            var kept = ladder.Table;
            var fresh = answer.d;
            kept.timer = fresh.timer;
            kept.freeTimer = fresh.freeTimer;
            kept.freeValue = fresh.freeValue;
            kept.currentIndex = fresh.currentIndex;
            // A negative number leaves the ladder's count as it is.
            if (fresh.skips >= 0) ladder.Skips = fresh.skips;
            var isOther = Confirmed.Replaces(path, fresh.version, kept.version);
            // App.Time is in seconds and the timer in milliseconds: at 120 s, a timer of 30,000
            // ends at 150,000. This must come before the save, which would otherwise write the old
            // table.
            hold(isOther ? answer : null, (float)App.Time * 1000 + fresh.timer);
            if (isOther) Data.SaveMenuAdsJson();
            onRewardTablesArrived.Raise();
        }));
    }

    void FetchTable<T>(Call call, Action<T> take) where T : class, new() => call.Send(this, Fetching<T?>(answer =>
    {
        // A null answer ends here, so the take callbacks need no check of their own, and the
        // loaded flag stays as it was.
        if (answer == null) return;
        _LoadDefaultDataFromServerLoaded = true;
        take(answer);
    }));

    /// <summary>
    /// Adds to the call it is given and returns that same call, not a copy.
    /// </summary>
    static Call WithApp(Call call)
    {
        call["n_app_version"] = NetworkConstant.GetAppVersion();
        call["s_device_type"] = NetworkConstant.GetPlatfromCode();
        return call;
    }
}
