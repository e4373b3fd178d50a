namespace Strivane.Game;

/// <summary>The calls of the sandbox: its terms, the purchase of pucks, and the report of those that were pocketed.</summary>
public sealed class SandboxAPI(SandboxManager manager) : Node("SandboxAPI")
{
    const string Purchased = "Puck purchased!";

    static readonly string[] packNames = ["white", "black", "queen", "all"];

    readonly OpenKeys purchases = new();
    readonly HashSet<string> underWay = [];

    public static SandboxAPI Instance => SandboxManager.instance.getSandboxJson;

    public SandboxConfig sandboxConfig { get => field ??= Data.Kept<SandboxConfig>(Constant.prefasSandboxData); private set; }

    /// <summary>Read from the settings each time: a log-out may delete it there, or leave another account's behind.</summary>
    public LocalPuckConsume rqstList =>
        Data.Kept<LocalPuckConsume>(Constant.sandboxLocalPucks) is var kept && kept.account == Profile._id ? kept : new() { account = Profile._id };

    /// <summary>The pucks that may still be laid: the server's, less those that it has yet to hear of.</summary>
    public Tally Available
    {
        get
        {
            var stock = Profile.sandbox.pucks;
            var gone = rqstList;
            return new(Math.Max(0, stock.white - gone.white), Math.Max(0, stock.black - gone.black), Math.Max(0, stock.queen - gone.queen));
        }
    }

    static DataManager Data => GameManager.Instance.dataManager;
    static APIPlayerProfileData Profile => Data.PlayerProfileData;
    static IapLoadingScreen Overlay => PopupPriority.Instance!._IapLoadingScreen;

    public void GetJson()
    {
        if (!ThirdParty.Instance.IsInternetAvailable() || Profile.s_access_token == "") return;
        new Call(NetworkConstant.sandboxGetJson) { ["version"] = sandboxConfig.d.version }.Send<SandboxConfig>(this, answer =>
        {
            if (answer == null || answer.d.version <= sandboxConfig.d.version) return;
            App.Settings.Set(Constant.prefasSandboxData, Json.Write(sandboxConfig = answer));
        });
    }

    public void BuyPuck(PuckPackType type)
    {
        var pack = packNames[(int)type];
        var take = SessionManager.ForThisAccount<Reply>(reply => OnBought(pack, reply));
        Overlay.LoadingOn(argIsIap: true);
        new Call(NetworkConstant.sandboxBuyPack) { ["puck_type"] = pack, ["amount"] = 1, Toast = true, Key = purchases.For(pack) }.Send(this, reply =>
        {
            Overlay.LoadingOff();
            take(reply);
        });
    }

    /// <summary>Reports the pucks of one shot. They are kept on this machine until the server has answered.</summary>
    public void ConsumePuck(int white, int black, int queen)
    {
        var pending = rqstList;
        var report = new LocalPuckConsume.Report { key = Call.NewKey(), pucks = new() { white = white, black = black, queen = queen } };
        if (pending.IsEmpty()) pending.consumeTime = SandboxManager.NowMs;
        pending.reports.Add(report);
        Keep(pending);
        Send(report, startTimerAt: null);
    }

    /// <summary>Sends again what has failed; what is still on its way is left alone.</summary>
    public void SynchFailPuckData()
    {
        var pending = rqstList;
        foreach (var report in pending.reports)
            if (!underWay.Contains(report.key)) Send(report, pending.consumeTime);
    }

    /// <summary>The same for what an earlier run has left, if the server can be asked.</summary>
    public void ConsumePendingPucks()
    {
        if (Profile.s_access_token != "") SynchFailPuckData();
    }

    // A fresh profile shows what a lost answer had brought: the next tap on that pack means another one.
    protected override void OnStart() => SessionManager.Instance.onProfileFetched.Add(this, purchases.Clear);

    void OnBought(string pack, Reply reply)
    {
        purchases.Settle(pack, reply);
        var bought = reply.Succeeded ? reply.Read<SBPackRespone>()?.d : null;
        if (bought != null)
        {
            Profile.coins = bought.coins;
            Profile.cash = bought.cash;
            Take(bought.sandbox);
            GameManager.Instance.toastMsg.ShowToast(Purchased);
        }
        manager.OnBuyPuck.Raise(bought != null);
    }

    void Send(LocalPuckConsume.Report report, long? startTimerAt)
    {
        App.Log.Info($"ConsumePuck {Json.Write(report.pucks)}, sent again: {startTimerAt != null} {startTimerAt}");
        var take = SessionManager.ForThisAccount<Reply>(reply => OnConsumed(report.key, isResent: startTimerAt != null, reply));
        underWay.Add(report.key);
        new Call(NetworkConstant.sandboxConsumePack) { ["pucks"] = report.pucks, ["startTimerAt"] = startTimerAt, Via = Via.Bearer, Key = report.key }
            .Send(this, reply =>
            {
                underWay.Remove(report.key);
                take(reply);
            });
    }

    void OnConsumed(string key, bool isResent, Reply reply)
    {
        var accepted = reply.Succeeded ? reply.Read<SBPuckConsumeRespone>()?.d : null;
        var isRefused = reply.Status == NetworkConstant.responceErrorCode;
        if (accepted != null || isRefused)
        {
            // A new shot that is accepted forgives those that failed and were never sent again.
            var pending = rqstList;
            var forgives = accepted != null && !isResent;
            pending.reports.RemoveAll(report => report.key == key || (forgives && !underWay.Contains(report.key)));
            Keep(pending);
            if (accepted != null) Take(accepted.sandbox);

            // A repeated answer tells the stock as it was then, and a refusal says that ours is wrong.
            if ((isResent || isRefused) && pending.IsEmpty()) SessionManager.Instance.GetProfile();
        }
        manager.OnConsumePuck.Raise(accepted != null);
    }

    void Take(Sandbox stock)
    {
        Profile.sandbox = stock;
        Data.SavePlayerProfile();
        manager.SetTimer();
    }

    void Keep(LocalPuckConsume pending)
    {
        if (pending.IsEmpty()) App.Settings.Delete(Constant.sandboxLocalPucks);
        else App.Settings.Set(Constant.sandboxLocalPucks, Json.Write(pending));
    }
}
