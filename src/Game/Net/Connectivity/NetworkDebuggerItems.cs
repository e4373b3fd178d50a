namespace Strivane.Game;

/// <summary>One line of the network overlay.</summary>
public sealed class NetworkDebuggerItems : Node
{
    readonly NetworkDebugType type;
    readonly Label value;
    string pingText = "";

    public NetworkDebuggerItems(NetworkDebugType type) : base(type.ToString())
    {
        this.type = type;
        Place = Place.TopWide(0, 40, 24);
        Add(value = new Label("Value") { Style = Letter.Tab.Right, Color = Palette.Mint });
        Add(new Label("Title", Name) { Style = Letter.Tab, Color = Palette.Muted, Verbatim = true });
    }

    /// <summary>Each refresh goes into the log too.</summary>
    public bool enableDebug { get; init; }

    /// <summary>Whom the echo is sent to; without one, to the game's server.</summary>
    public string urlPing { get; init; } = "";

    public void Refresh()
    {
        if (type == NetworkDebugType.None) return;
        (value.Text, var logged) = type switch
        {
            NetworkDebugType.Socket when App.Find<MySocketManager>() == null => ("NA", "NA "),
            NetworkDebugType.Socket when InternetReachability.Instance.IsSocketAvailable => ("Connected", "Connect "),
            NetworkDebugType.Socket => ("Disconnected", "Disconnect "),
            NetworkDebugType.Internet when ThirdParty.Instance.IsInternetAvailable() => ("Connected", "Connected"),
            NetworkDebugType.Internet => ("DisConnected", "Disconnected"),
            _ => (pingText, pingText),
        };
        if (enableDebug) App.Log.Info($"[Network Log] {type}: {logged}");
    }

    protected override void OnShow()
    {
        if (type == NetworkDebugType.Ping) Run(Echoes());
    }

    IEnumerable<Wait> Echoes()
    {
        while (true)
        {
            var echo = App.Machine.Echo(urlPing != "" ? urlPing : new Uri(App.Server).DnsSafeHost);
            yield return Wait.For(echo);
            pingText = echo.Result < 0 ? "NA" : $"{echo.Result} ms";
            yield return Wait.Seconds(1);
        }
    }
}
