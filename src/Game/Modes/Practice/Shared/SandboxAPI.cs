namespace Strivane.Game;

/// <summary>The calls of the sandbox: its terms, the purchase of pucks, and the report of those that were pocketed.</summary>
public sealed class SandboxAPI(SandboxManager manager) : Node("SandboxAPI")
{
    /// <summary>Of one colour; no board holds more.</summary>
    const int MostPucks = 9;
    const string Purchased = "Puck purchased!";

    static readonly string[] packNames = ["white", "black", "queen", "all"];

    readonly OpenKeys purchases = new();
    readonly HashSet<string> underWay = [];

    public static SandboxAPI Instance => SandboxManager.instance.getSandboxJson;

    public SandboxConfig sandboxConfig { get => field ??= Data.Kept<SandboxConfig>(Constant.prefasSandboxData); private set; }

    /// <summary>Read from the settings each time, for another account has others.</summary>
    public LocalPuckConsume rqstList => Data.Kept<LocalPuckConsume>(Constant.sandboxLocalPucks);

    /// <summary>The pucks that may still be laid: the server's stock, less those that haven't been reported to it yet.</summary>
    public Tally Available
    {
        get
        {
            var stock = Profile.sandbox.pucks;
            var gone = rqstList;
            return new(Left(stock.white, gone.white), Left(stock.black, gone.black), Left(stock.queen, gone.queen));

            static int Left(int owned, int gone) => Math.Max(0, Math.Clamp(owned, 0, MostPucks) - gone);
        }
    }

    static DataManager Data => GameManager.Instance.dataManager;
    static APIPlayerProfileData Profile => Data.PlayerProfileData;
    static IapLoadingScreen Overlay => PopupPriority.Instance!._IapLoadingScreen;

    public void GetJson()
    {
        if (!ThirdParty.Instance.IsInternetAvailable() || Profile.s_access_token == "") return;
        const string path = NetworkConstant.sandboxGetJson;
        var held = Data.Confirmed.VersionOf(path, sandboxConfig.d.version);
        new Call(path) { ["version"] = held }.Send<SandboxConfig>(this, answer =>
        {
            if (answer == null || !Data.Confirmed.Replaces(path, answer.d.version, sandboxConfig.d.version)) return;
            sandboxConfig = answer;
            App.Settings.Set(Constant.prefasSandboxData, Json.Write(answer));
        });
    }

    public void BuyPuck(PuckPackType type)
    {
        var pack = packNames[(int)type];
        var take = SessionManager.ForThisAccount<Reply>(reply => OnBought(pack, reply));
        Overlay.LoadingOn(argIsIap: true);
        new Call(NetworkConstant.sandboxBuyPack)
        {
            ["puck_type"] = pack,
            ["amount"] = 1,
            Toast = true,
            Key = purchases.For(pack),
        }.Send(this, reply =>
        {
            Overlay.LoadingOff();
            take(reply);
        });
    }

    /// <summary>Reports the pucks of one shot. They are kept on this machine until the server has answered.</summary>
    public void ConsumePuck(int white, int black, int queen)
    {
        var pending = rqstList;
        var pucks = new SandboxPucksConfig { white = white, black = black, queen = queen };
        var report = new LocalPuckConsume.Report { key = Call.NewKey(), pucks = pucks };
        if (pending.IsEmpty()) pending.consumeTime = SandboxManager.NowMs;
        pending.reports.Add(report);
        Keep(pending);
        Send(report, startTimerAt: null);
    }

    /// <summary>Sends again what has failed; what is still on its way is left alone.</summary>
    public void SynchFailPuckData()
    {
        var pending = rqstList;
        var failed = pending.reports.Where(report => !underWay.Contains(report.key)).ToArray();
        foreach (var report in failed) Send(report, pending.consumeTime);
    }

    /// <summary>Sends again what an earlier run of the game has left, if somebody is signed in.</summary>
    public void ConsumePendingPucks()
    {
        if (Profile.s_access_token != "") SynchFailPuckData();
    }

    // A fresh profile also shows a purchase whose answer was lost. So the next tap on that pack is a new purchase.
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
        else Refusals.Tell(reply);
        manager.OnBuyPuck.Raise(bought != null);
    }

    void Send(LocalPuckConsume.Report report, long? startTimerAt)
    {
        App.Log.Info($"ConsumePuck {Json.Write(report.pucks)}, sent again: {startTimerAt != null} {startTimerAt}");
        var take = SessionManager.ForThisAccount<Reply>(reply => OnConsumed(report.key, isResent: startTimerAt != null, reply));
        underWay.Add(report.key);
        new Call(NetworkConstant.sandboxConsumePack)
        {
            ["pucks"] = report.pucks,
            ["startTimerAt"] = startTimerAt,
            Via = Via.Bearer,
            Key = report.key,
        }.Send(this, reply =>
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
            // Once the report of a new shot is accepted, older ones that have failed are dropped.
            var pending = rqstList;
            var dropsFailed = accepted != null && !isResent;
            pending.reports.RemoveAll(report => report.key == key || (dropsFailed && !underWay.Contains(report.key)));
            Keep(pending);
            if (accepted != null) Take(accepted.sandbox);

            // The answer to a repeated report holds the stock of the first time, and a refusal means that our stock is wrong.
            if ((isResent || isRefused) && pending.IsEmpty()) SessionManager.Instance.GetProfile();
        }
        manager.OnConsumePuck.Raise(accepted != null || isRefused);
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
