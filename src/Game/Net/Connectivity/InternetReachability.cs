namespace Strivane.Game;

/// <summary>Finds out whether the internet can be reached, by fetching a small page again and again.</summary>
public sealed class InternetReachability() : Node("InternetReachability")
{
    /// <summary>The key of the event that tells, at each pass, whether internet and event line both stand.</summary>
    public enum EInternetCheck { InternetCheck }

    const int ShortestTime = 1, LongestTime = 60;

    string baseURL = "";
    float pingTime = 2; // seconds between two passes
    int outTime = 2;    // seconds that an answer may take
    double notBefore;   // a probe that has failed isn't tried again until then
    bool _isConnected;
    bool _prevInternetStatus;
    bool isProbing, hasProbed;
    Routine? passes;

    public static InternetReachability Instance => App.Current.Get<InternetReachability>();

    /// <summary>Whether the probe is configured and runs.</summary>
    public bool _IsPingPongReady { get; private set; }

    /// <summary>The first probe is still on its way: "offline" means nothing yet.</summary>
    public bool IsUndecided => isProbing && !hasProbed;

    /// <summary>
    /// What the last probe found; asking also starts the next one. An open line counts as online, whatever the probe says:
    /// its address may be wrong.
    /// </summary>
    public bool IsAvailable
    {
        get
        {
            if (!isProbing && App.Time >= notBefore) GetInteretResponce();
            return _isConnected || IsSocketAvailable;
        }
    }

    /// <summary>Whether the global event line stands.</summary>
    public bool IsSocketAvailable => App.Find<MySocketManager>() is { isGlobalConnect: true };

    public bool IsGlobalConnect => IsAvailable && IsSocketAvailable;

    protected override void OnStart()
    {
        InitPingPong();
        GameManager.Instance.onGameConfigDataUpdated.Add(this, InitPingPong);
    }

    /// <summary>Takes the address from the configuration and begins the passes, if the probe is switched on.</summary>
    public void InitPingPong()
    {
        var config = GameManager.Instance.dataManager.appJSONData.pingPong;
        if (config.isOn == 0) return;
        baseURL = config.url;
        pingTime = Math.Clamp(config.delay, ShortestTime, LongestTime);
        outTime = Math.Clamp(config.timeOut, ShortestTime, LongestTime);
        notBefore = 0;
        _IsPingPongReady = true;
        App.Log.Info($"portAddress after fatchJson: {baseURL} x {outTime}");
        _prevInternetStatus = _isConnected;
        Stop(passes);
        passes = Run(GetInternetStatus());
    }

    IEnumerable<Wait> GetInternetStatus()
    {
        while (true)
        {
            var both = IsGlobalConnect;
            if (_isConnected != _prevInternetStatus) _prevInternetStatus = both;
            Tell(both);
            if (both != _prevInternetStatus)
            {
                _prevInternetStatus = both;
                Tell(both);
            }
            yield return Wait.Seconds(pingTime);
        }
    }

    static void Tell(bool connected) => EventManager.Instance.ExecuteEvent(EInternetCheck.InternetCheck, connected);

    // A hotspot that wants a login leads to its own page, or answers with HTML.
    void GetInteretResponce()
    {
        if (baseURL == "") return;
        isProbing = true;
        App.Web.Send(this, new(NetworkConstant.Whole(baseURL)) { Seconds = outTime }, answer =>
        {
            isProbing = false;
            hasProbed = true;
            _isConnected = answer is { Status: 200, Redirected: false } && !answer.Text.Contains("HTML") && !answer.Text.Contains("HEAD");
            notBefore = _isConnected ? 0 : App.Time + pingTime;
        });
    }
}
