using System.Diagnostics;
using Strivane.Server;
using Strivane.Wire;

namespace Strivane.Game.Tests;

/// <summary>One game of a <see cref="World"/>, played like any <see cref="TestStage"/>. Its steps are the whole world's.</summary>
public sealed class TestGame : TestStage
{
    readonly World world;
    readonly AppParts parts;
    readonly List<MemoryTransport> cables = [];
    readonly List<Spoiler.Cable> lines = [];
    readonly List<VoiceLine> voiceCables = [];
    double framesDue;
    float unseen;

    internal TestGame(World world, AppParts parts, Action<App>? prepare)
    {
        this.world = world;
        Headset = new(() => world.Seconds);
        this.parts = parts with
        {
            Web = new(Carry),
            Dial = Dial,
            DialVoice = Dial,
            Headset = Headset,
            Clock = () => world.Now.ToLocalTime(),
        };
        Restart(prepare);
    }

    /// <summary>The player's id, for the switches.</summary>
    public string Id => Profile._id;

    /// <summary>The player as the game knows him, and as the server does.</summary>
    public APIPlayerProfileData Profile => Do(() => GameManager.Instance.dataManager.PlayerProfileData);
    public Server.Player Player => world[Id];

    public bool IsConnected => App.Get<MySocketManager>().isGlobalConnect;
    public TestHeadset Headset { get; }

    public bool Running { get; private set; }

    /// <summary>Frames in a second of the world's time.</summary>
    public int FrameRate { get; set; } = 60;

    /// <summary>False pulls the cable: calls fail, and lines fall silent without either end being told.</summary>
    public bool Plugged
    {
        get;
        set
        {
            field = value;
            if (value) return;
            cables.ForEach(cable => cable.Cut());
            voiceCables.ForEach(cable => cable.Cut());
        }
    } = true;

    /// <summary>Spoils all that the server says to this game; null leaves it as it is.</summary>
    public Spoiler? Spoiler { get; set; }

    /// <summary>The longest that a frame has taken in real time while the server's words were spoilt.</summary>
    public TimeSpan LongestFrame { get; set; }

    /// <summary>As with a window: the game is told, and plays on only where others play, in a few long frames.</summary>
    public bool Minimised
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            if (!Running) return;
            App.Input.CancelTouches();
            Do(() => App.Paused.Raise(value));
            Do(() => App.Focused.Raise(!value));
        }
    }

    public void Do(Action call) => App.Do(call);
    public T Do<T>(Func<T> call) => App.Do(call);

    /// <summary>Changes the player on the server; the game learns of it as it would of any change.</summary>
    public void Change(Action<Server.Player> change) => world.Change(Id, change);

    /// <summary>The server closes the game's lines.</summary>
    public void Cut() => world.Switches.Cut(Id);

    /// <summary>The server sends an event: the data in the usual envelope.</summary>
    public void Push(string name, object? data = null) => world.Switches.Push(Id, name, Envelope.Long.Wrap(data)!);

    /// <summary>A client that speaks the bare wire with this game's token.</summary>
    public TestClient Bare() => world.Client(Profile.s_access_token, Id);

    public override void Step(int frames = 1) => world.Step(frames);

    /// <summary>Steps until the line stands, the profile has been fetched, and the menu has come to rest.</summary>
    public void UntilOnline()
    {
        Until(() => IsConnected && SessionManager.Instance is { _GetProfileLoaded: true, IsFetching: false },
            failure: "The game didn't come online");
        Until(() => GameUtility.GetActiveScene() == Carrom.SceneState.MAINMENU, failure: "The menu didn't open");
        Step();
        Until(() => LoadUnloadOnlineModePannel.GetInstance() is { inTransition: false } && !App.Get<LoadingScreen>().Visible,
            failure: "The menu didn't come to rest");
    }

    /// <summary>Ends the game; its data stay.</summary>
    public void Quit()
    {
        Running = false;
        Minimised = false;
        App.Dispose();
    }

    /// <summary>Starts the game anew on its data; <paramref name="prepare"/> is done before its first frame.</summary>
    public void Restart(Action<App>? prepare = null)
    {
        Quit();
        Start(app =>
        {
            GameServices.Start(app);
            prepare?.Invoke(app);
            app.Scenes.Load(GameScenes.First);
        }, App.ColumnWidth / App.ColumnHeight, parts with { Sound = new() });
        Running = true;
    }

    internal void Forget()
    {
        cables.RemoveAll(cable => cable.Ended != null);
        lines.RemoveAll(line => line.Ended != null);
        voiceCables.RemoveAll(cable => cable.IsOver);
        Headset.Forget();
    }

    internal void Frame()
    {
        lines.ForEach(static line => line.Meet());
        if (!Running) return;
        if (Minimised)
        {
            PlayUnseen();
            return;
        }
        for (framesDue += FrameRate / 60.0; framesDue >= 1 && Running; framesDue--)
            if (Spoiler == null) Frame(1f / FrameRate);
            else TimeFrame();
    }

    void PlayUnseen()
    {
        const float every = 0.25f;
        unseen += FrameTime;
        if (unseen < every) return;
        if (!Do(App.Rests)) CatchUp(unseen);
        unseen = 0;
    }

    void Carry(WebRequest request, Action<WebAnswer> answer)
    {
        var address = new Uri(request.Address);
        if (!Plugged || address.GetLeftPart(UriPartial.Authority) != parts.Server())
        {
            answer(WebAnswer.None("Nobody answers there"));
            return;
        }
        var headers = new Dictionary<string, string>(request.Headers) { ["Host"] = address.Authority };
        var call = new Request(request.Method, address.PathAndQuery)
        {
            Headers = headers,
            Body = request.Body,
            Loopback = true,
            Reached = world.Place ?? (System.Net.IPEndPoint.TryParse(address.Authority, out var number) ? number : null),
        };
        world.Take(call, response =>
        {
            if (response == null || !Plugged) answer(WebAnswer.None("The connection was lost"));
            else answer(Spoilt(new(response.Status, response.Body) { Headers = response.Headers }));
        });
    }

    // What other programs take of the machine meanwhile doesn't count.
    void TimeFrame()
    {
        var began = Stopwatch.GetTimestamp();
        var worked = Environment.CpuUsage.TotalTime;
        try { Frame(1f / FrameRate); }
        finally
        {
            var time = Math.Min(Stopwatch.GetElapsedTime(began).Ticks, (Environment.CpuUsage.TotalTime - worked).Ticks);
            LongestFrame = TimeSpan.FromTicks(Math.Max(LongestFrame.Ticks, time));
        }
    }

    WebAnswer Spoilt(WebAnswer answer) => Spoiler is { } spoiler ? Do(() => spoiler.Answer(answer)) : answer;

    void Dial(VoiceLine line, VoiceCall call)
    {
        voiceCables.Add(line);
        if (Plugged) world.Dial(line, call.Token, call.Channel);
        else line.End("Nobody answers there");
    }

    ITransport Dial(Uri address)
    {
        cables.Add(Plugged ? world.Dial(address) : MemoryTransport.Nowhere());
        lines.Add(new(cables[^1], () => Spoiler));
        return lines[^1];
    }
}
