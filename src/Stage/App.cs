using System.Collections.Concurrent;

namespace Strivane.Stage;

/// <summary>
/// One running game: its tree of nodes, its time, and what it stands on. Nothing lives outside of it, so a test starts a
/// fresh one in a moment, and several play side by side.
/// </summary>
public sealed class App : IDisposable
{
    /// <summary>Screens are composed in a column so wide, and at least so high.</summary>
    public const float ColumnWidth = 1080, ColumnHeight = 1920;

    /// <summary>Seconds that one frame can play.</summary>
    const float LongestFrame = 0.1f;

    [ThreadStatic] static App? current;

    readonly ConcurrentQueue<Action> posted = new();
    readonly Dictionary<Type, (Node? Node, int Order)> found = [];
    readonly List<Node> order = [];
    readonly AppContinuations continuations;
    readonly Func<string> server;
    int orderOf = -1;
    int orderNow;
    bool disposed;

    public App(AppParts? parts = null)
    {
        parts ??= new AppParts();
        continuations = new AppContinuations(this);
        Log = parts.Log;
        Assets = parts.Assets;
        Settings = parts.Settings;
        Settings.NotKept = () => Post(NotSaved.Raise);
        ServerLoss = parts.ServerLoss;
        ServerLoss.Asked = () => Post(ServerLost.Raise);
        Sound = parts.Sound;
        Headset = parts.Headset;
        DialVoice = parts.DialVoice;
        Web = parts.Web;
        server = parts.Server;
        Command = parts.Command;
        Random = parts.Random ?? new();
        Clock = parts.Clock ?? (static () => DateTime.Now);
        Folder = parts.Folder;
        Lines = new Lines(parts.Dial);
        Links = new Links(this, parts.Link);
        Reminders = new Reminders(this);
        Input = new Input(this);
        Scenes = new Scenes(this);
        Machine = parts.Machine;
        Root = new Node("Root") { Place = Canvas(ColumnWidth / ColumnHeight) };
        Do(() =>
        {
            Root.Plant(this);
            Root.Active = false;
            Root.Active = true;
        });
    }

    /// <summary>The App whose call is under way on this thread.</summary>
    public static App Current => current ?? throw new InvalidOperationException("No App is running here; go in through App.Do");

    internal static App? Running => current;

    /// <summary>Pictures that came after the game was built; they are known by their names like the others.</summary>
    public Dictionary<string, Picture> Downloaded { get; } = [];

    public Node Root { get; }
    public Scenes Scenes { get; }
    public Input Input { get; }
    public Machine Machine { get; }
    public Settings Settings { get; }
    public ServerLoss ServerLoss { get; }
    public Assets Assets { get; }
    public Sound Sound { get; }
    public IHeadset? Headset { get; }
    public Action<Wire.VoiceLine, VoiceCall> DialVoice { get; }
    public Web Web { get; }
    public Lines Lines { get; }
    public Links Links { get; }
    public Reminders Reminders { get; }
    public Log Log { get; }
    public Random Random { get; }

    /// <summary>The address of the game's server, without a path.</summary>
    public string Server => server();

    /// <summary>What the player types to start this program.</summary>
    public string Command { get; }

    /// <summary>Where the game keeps files of its own.</summary>
    public string Folder { get; }

    /// <summary>The machine's clock; tests set their own.</summary>
    public Func<DateTime> Clock { get; set; }
    public DateTime Now => Clock();

    /// <summary>Seconds of game time since the start; it stands while the game is paused.</summary>
    public double Time { get; private set; }
    public float FrameTime { get; private set; }

    /// <summary>Seconds played, also while the game's time stands.</summary>
    internal double Uptime { get; private set; }

    /// <summary>At 0 the game's time stands. Frames and input go on, and the lines keep their own time.</summary>
    public float TimeScale { get; set; } = 1;

    /// <summary>The canvas in units: the column, higher in a slim window and wider in a broad one.</summary>
    public float Width => Root.Width;
    public float Height => Root.Height;

    /// <summary>The window's width divided by its height.</summary>
    public float Ratio { get; private set; } = ColumnWidth / ColumnHeight;

    /// <summary>
    /// Units at the top of the window that the canvas leaves free. What is placed above its upper edge is seen and touched there.
    /// </summary>
    public float Headroom
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            Resize(Ratio);
        }
    }

    /// <summary>The canvas and the room above it.</summary>
    public float WindowHeight => Height + Headroom;

    /// <summary>
    /// Answers the words of a term by its key, and null for what is no term. Labels ask it; set anew, it changes them all.
    /// </summary>
    public Func<string, string?>? Words
    {
        get;
        set
        {
            field = value;
            foreach (var label in Root.All().OfType<Label>()) label.Reset();
        }
    }

    /// <summary>
    /// Below 1, labels may shrink that much further: for a language whose words are longer than those that they were made for.
    /// </summary>
    public float Leeway { get; set; } = 1;

    /// <summary>The language is read from right to left.</summary>
    public bool ReadsLeftwards { get; set; }

    /// <summary>Told true when the window is minimised, false when it is back.</summary>
    public Signal<bool> Paused { get; } = new();
    public Signal<bool> Focused { get; } = new();

    /// <summary>The window fills the screen. Whoever sets it, the window follows; the player's keys and the system set it too.</summary>
    public bool FullScreen
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            Do(FullScreenChanged.Raise);
        }
    }

    public Signal FullScreenChanged { get; } = new();

    /// <summary>Shakes what the player holds for so many milliseconds; null while he holds nothing that can.</summary>
    public Action<int>? Motor
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            Do(MotorChanged.Raise);
        }
    }

    public Signal MotorChanged { get; } = new();

    /// <summary>
    /// Why the player should come, in a few words. Title and task bar say so while another window has the focus; once he comes, it
    /// is null again.
    /// </summary>
    public string? Calls { get; set; }

    /// <summary>Ends a call, unless another one has taken its place.</summary>
    public void EndCall(string? call)
    {
        if (Calls == call) Calls = null;
    }

    /// <summary>Whether the game stands still while its window is minimised, since nobody else plays.</summary>
    public Func<bool> Rests { get; set; } = static () => false;

    /// <summary>The system is running out of memory. In a development build F9 says so too.</summary>
    public Signal LowMemory { get; } = new();

    /// <summary>F8 went down, in a development build.</summary>
    public Signal DebugKey { get; } = new();

    /// <summary>Told once, when the first setting can't be written: the game goes on, and forgets at its end.</summary>
    public Signal NotSaved { get; } = new();

    /// <summary><see cref="ServerLoss"/> has a question.</summary>
    public Signal ServerLost { get; } = new();

    /// <summary>The back key went down.</summary>
    public Signal Back { get; } = new();

    /// <summary>Any button was clicked, and hasn't told its own listeners yet: the game plays the click sound here.</summary>
    public Signal<Button> ButtonClicked { get; } = new();

    /// <summary>Set by <see cref="Quit"/>: the window closes after this frame.</summary>
    public bool Quitting { get; private set; }
    public void Quit() => Quitting = true;

    /// <summary>The player closes the window. True: the game goes on, and asks him something first.</summary>
    public Func<bool> Stays { get; set; } = static () => false;

    /// <summary>Closes the window, unless the game <see cref="Stays"/>.</summary>
    public void Close()
    {
        var stays = false;
        using (Enter()) Try(() => stays = Stays());
        if (!stays) Quit();
    }

    /// <summary>Told what a call of the stage threw.</summary>
    public event Action<Exception>? Failed;

    internal int Beat { get; private set; }
    internal List<Routine> Routines { get; } = [];
    internal List<Delayed> Delayed { get; } = [];
    internal List<Tween> Tweens { get; } = [];
    internal List<Node> Arranging { get; } = [];
    internal List<WeakReference<ISwept>> Swept { get; } = [];

    /// <summary>The node of a type that lives in this App.</summary>
    public T Get<T>() where T : class => Find<T>() ?? throw new InvalidOperationException($"There is no {typeof(T).Name} in this App");

    public T? Find<T>() where T : class
    {
        if (found.TryGetValue(typeof(T), out var known) && (known.Node?.Alive ?? known.Order == orderNow)) return known.Node as T;
        var node = Root.FindDown<T>();
        found[typeof(T)] = (node as Node, orderNow);
        return node;
    }

    /// <summary>The first node at a path, in any open scene.</summary>
    public Node? Find(string path)
    {
        if (Root.Find(path) is { } found) return found;
        foreach (var scene in Root.Children)
            if (scene.Find(path) is { } inside) return inside;
        return null;
    }

    /// <summary>Runs a call inside this App, and restores the one that ran before.</summary>
    public void Do(Action call)
    {
        using (Enter()) call();
    }

    public T Do<T>(Func<T> call)
    {
        using (Enter()) return call();
    }

    internal void Do<T>(Action<T> call, T value)
    {
        using (Enter()) call(value);
    }

    /// <summary>Runs a call at the start of the next frame; any thread may ask.</summary>
    public void Post(Action call) => posted.Enqueue(call);

    /// <summary>
    /// Fits the canvas to the window's shape, its width divided by its height. Touches end: what they held has moved away.
    /// </summary>
    public void Resize(float ratio)
    {
        if (Input.Fingers > 0) Input.CancelTouches();
        Ratio = ratio;
        using (Enter()) Root.Place = Canvas(ratio);
    }

    /// <summary>Plays one frame: everything but its drawing.</summary>
    public void Step(float time)
    {
        using var inside = Enter();
        var passed = Math.Clamp(time, 0, LongestFrame);
        FrameTime = passed * TimeScale;
        Time += FrameTime;
        Uptime += passed;
        Beat++;
        Input.Frame();
        Lines.Frame(passed);
        for (var calls = posted.Count; calls > 0 && posted.TryDequeue(out var call); calls--)
        {
            Try(call);
            if (Lines.IsLate()) break;
        }
        PlayNodes();
        PlayDelayed();
        Play(Tweens, static (tween, app) => tween.Step(app.Time), static tween => !tween.Running);
        Play(Routines, static (routine, app) => routine.Resume(app.Beat, app.Time, frameEnd: false), static routine => routine.Ended);
        ArrangeAll();
        Input.EndFrame();
    }

    /// <summary>Plays what a minimised window has missed, in frames as long as they may be. Of a long sleep the rest is lost.</summary>
    public void CatchUp(float time)
    {
        const float longest = 1, least = 0.001f;
        for (var left = Math.Min(time, longest); left > least; left -= LongestFrame)
        {
            Step(left);
            EndFrame();
        }
    }

    /// <summary>What waits for the end of the frame, after its drawing.</summary>
    public void EndFrame()
    {
        using var inside = Enter();
        Play(Routines, static (routine, app) => routine.Resume(app.Beat, app.Time, frameEnd: true), static routine => routine.Ended);
        Scenes.FrameEnd();
    }

    public void Dispose()
    {
        if (disposed) return;
        disposed = true;
        Do(Root.Destroy);
        Do(Lines.CloseAll);
        Reminders.Dispose();
        Settings.Dispose();
        Sound.Dispose();
    }

    /// <summary>Logs what a call threw, with the node that it belongs to; only that call ends.</summary>
    public void Report(Node node, Exception fault)
    {
        Log.Error($"{node.Path} ({node.GetType().Name}): {fault}");
        Failed?.Invoke(fault);
    }

    /// <summary>Grows with everything that may change the picture.</summary>
    internal int Changes { get; private set; }

    internal void Changed() => Changes++;

    internal void OrderChanged()
    {
        orderNow++;
        Changes++;
    }

    internal void Forget(Node node)
    {
        orderNow++;
        foreach (var (type, known) in found)
            if (known.Node == node) found.Remove(type);
    }

    /// <summary>Lets go of what has been destroyed.</summary>
    internal void Sweep()
    {
        Swept.RemoveAll(static weak => !weak.TryGetTarget(out _));
        foreach (var weak in Swept)
            if (weak.TryGetTarget(out var swept)) swept.Sweep();
    }

    internal Delayed Later(Delayed delayed)
    {
        if (delayed.Owner.Alive) Delayed.Add(delayed);
        return delayed;
    }

    /// <summary>Also for who reads a size from outside, such as the window after a resize.</summary>
    internal void ArrangeAll()
    {
        using var inside = Enter();
        // Inner containers first: the outer ones fit themselves around them. The bound only guards against two that never agree.
        for (var round = 0; Arranging.Count > 0 && round < 100; round++)
        {
            var due = Arranging.OrderByDescending(static node => node.Depth).ToArray();
            Arranging.Clear();
            foreach (var node in due) node.ArrangeNow();
        }
    }

    void PlayNodes()
    {
        if (orderOf != orderNow)
        {
            order.Clear();
            Root.ListVisible(order);
            orderOf = orderNow;
        }
        foreach (var node in order) node.StartIfNew();
        foreach (var node in order) node.Frame(FrameTime, Beat);
    }

    void PlayDelayed()
    {
        var now = Time + 1e-5;
        var due = false;
        foreach (var call in Delayed) due |= call.Due <= now;
        if (!due) return;
        foreach (var call in Delayed.Where(call => call.Due <= now).OrderBy(call => call.Due).ToArray()) call.Fire(now);
        Delayed.RemoveAll(static call => !call.Pending || !call.Owner.Alive);
    }

    // Those that join during the pass have just begun and wait for the next one.
    void Play<T>(List<T> all, Action<T, App> step, Predicate<T> over)
    {
        for (int i = 0, count = all.Count; i < count; i++) step(all[i], this);
        all.RemoveAll(over);
    }

    Place Canvas(float ratio)
    {
        var width = Math.Max(ColumnWidth, (ColumnHeight + Headroom) * ratio);
        var height = Math.Max(ColumnHeight, ColumnWidth / ratio - Headroom);
        return Place.BottomLeft(width / 2, height / 2, width, height);
    }

    Visit Enter() => new(this);

    void Try(Action call)
    {
        try { call(); }
        catch (Exception fault) { Report(Root, fault); }
    }

    /// <summary>Makes an App the current one until the visit ends.</summary>
    readonly ref struct Visit
    {
        readonly App? former = current;
        readonly SynchronizationContext? context = SynchronizationContext.Current;

        public Visit(App app)
        {
            current = app;
            SynchronizationContext.SetSynchronizationContext(app.continuations);
        }

        public void Dispose()
        {
            current = former;
            SynchronizationContext.SetSynchronizationContext(context);
        }
    }
}
