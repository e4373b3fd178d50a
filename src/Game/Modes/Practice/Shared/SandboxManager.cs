namespace Strivane.Game;

/// <summary>The sandbox's service: it counts down to the refill of the pucks, and tells the screens what the server has answered.</summary>
public sealed class SandboxManager : Node
{
    /// <summary>Seconds after which a profile that hasn't come is asked for again.</summary>
    const float AskAgain = 30;

    public readonly SandboxAPI getSandboxJson;

    Delayed? next;
    long refillAt;

    public SandboxManager() : base("SandboxManager") => Add(getSandboxJson = new SandboxAPI(this));

    public static SandboxManager instance => App.Current.Get<SandboxManager>();

    /// <summary>Seconds until the refill. They are computed from the clock, so they are right after a pause.</summary>
    public long timer => Math.Max(0, (refillAt - NowMs + 999) / 1000);

    /// <summary>The same as text; empty while no refill is awaited.</summary>
    public string remainingTime { get; private set; } = "";

    /// <summary>Seconds in which used pucks come back.</summary>
    public long user_pucks_reset_time => getSandboxJson.sandboxConfig.d.user_pucks_reset_time;

    public Signal<bool> OnConsumePuck { get; } = new();
    public Signal<bool> OnBuyPuck { get; } = new();
    public Signal<string> OnTimerTick { get; } = new();
    public Signal OnSwapPack { get; } = new();

    internal static long NowMs => (long)(GameUtility.UtcNow - DateTime.UnixEpoch).TotalMilliseconds;

    public static string GetTimerFormatted(long seconds) => $"{seconds / 3600:00}:{seconds / 60 % 60:00}:{seconds % 60:00}";

    /// <summary>Begins the countdown anew, from the profile.</summary>
    public void SetTimer()
    {
        Cancel(next);
        refillAt = NowMs + 1000 * GameManager.Instance.dataManager.PlayerProfileData.sandbox.remainingTime;
        if (timer > 0) next = After(1, Tick);
        remainingTime = "";
        OnTimerTick.Raise(remainingTime);
    }

    void Tick()
    {
        var asks = timer == 0 && ThirdParty.Instance.IsInternetAvailable();
        next = After(asks ? AskAgain : 1, Tick);
        if (asks) SessionManager.Instance.GetProfile();
        remainingTime = timer > 0 ? GetTimerFormatted(timer) : "";
        OnTimerTick.Raise(remainingTime);
    }
}
