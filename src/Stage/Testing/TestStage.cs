using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using System.Runtime.ExceptionServices;

namespace Strivane.Stage;

/// <summary>
/// Plays any scene without a window and without waiting: steps frames, taps nodes by path, reads texts. What a call of the
/// stage threw is thrown again at the end of the step. Luck and date are the same in every run.
/// </summary>
public class TestStage : IDisposable
{
    public const float FrameTime = 1 / 60f;
    static readonly DateTime Noon = new(2031, 3, 4, 12, 0, 0, DateTimeKind.Local);
    Exception? failed;

    public TestStage(Action<App>? setUp = null, float width = 1080, float height = 1920, AppParts? parts = null) =>
        Start(setUp, width / height, parts);

    public App App { get; private set; }

    public virtual void Step(int frames = 1)
    {
        for (; frames > 0; frames--) Frame(FrameTime);
    }

    public void Wait(float seconds) => Step((int)MathF.Ceiling(seconds / FrameTime - 0.01f));

    /// <summary>Steps until the condition holds; fails after so many seconds of game time.</summary>
    public void Until(Func<bool> holds, float seconds = 30, string failure = "It didn't happen")
    {
        for (var frames = (int)(seconds / FrameTime); !App.Do(holds); frames--)
        {
            if (frames <= 0) throw new TimeoutException($"{failure} within {seconds} seconds of game time");
            Step();
        }
    }

    public Node Find(string path) => App.Find(path) ?? throw new InvalidOperationException($"There is no node {path}");

    public T Find<T>(string path) where T : Node =>
        Find(path) as T ?? throw new InvalidOperationException($"{path} is no {typeof(T).Name}");

    /// <summary>The text of a label, or of the first label inside another node.</summary>
    public string TextOf(string path) =>
        Find(path).FindDown<Label>()?.Text ?? throw new InvalidOperationException($"{path} shows no text");

    /// <summary>The first node that can be seen and whose path ends so: "BtnOK", or "PanelQuit/Window/BtnOK".</summary>
    public Node? Shown(string name) => App.Root.AllActive().FirstOrDefault(node => node.Visible
        && name.EndsWith(node.Name, StringComparison.Ordinal)
        && $"/{node.Path}".EndsWith($"/{name}", StringComparison.Ordinal));

    /// <summary>Steps until a node is shown.</summary>
    public Node See(string name, float seconds = 15)
    {
        Until(() => Shown(name) != null, seconds, $"{name} wasn't shown");
        return Shown(name)!;
    }

    /// <summary>What a node says, once it is shown.</summary>
    public string Read(string name) => See(name).FindDown<Label>()?.Text ?? throw new InvalidOperationException($"{name} shows no text");

    /// <summary>Whether any text that can be seen holds these words, or the term that they are the key of.</summary>
    public bool Says(string words)
    {
        var term = App.Do(() => App.Words?.Invoke(words)) ?? words;
        return App.Root.AllActive().Any(node => node is Label { Visible: true } label && label.Text.Contains(term));
    }

    /// <summary>Taps as a patient player does: once the node is shown, stands still, and nothing covers it.</summary>
    public void Click(string name, float seconds = 15)
    {
        const float still = 0.25f;
        var at = Vector2.NaN;
        var since = 0.0;
        See(name, seconds);
        Until(() =>
        {
            var now = Shown(name) is { } node && Reaches(node) ? Middle(node) : Vector2.NaN;
            if (!(Vector2.Distance(now, at) < 20))
            {
                at = now;
                since = App.Time;
            }
            return App.Time - since >= still;
        }, seconds, $"{name} didn't come free");
        Tap(Shown(name)!);
    }

    /// <summary>Draws what the window would show.</summary>
    public void Draw(int width = 1080) => Draw(null, width);

    /// <summary>Saves what the window would show.</summary>
    public void Save(string png, int width = 1080) => Draw(png, width);

    void Draw(string? png, int width)
    {
        using var renderer = new Renderer(App, width, (int)MathF.Round(App.WindowHeight * width / App.Width));
        renderer.Draw();
        if (png != null) renderer.Save(png);
        Rethrow();
    }

    /// <summary>Taps the middle of a node as a finger would: what lies above it gets the tap.</summary>
    public void Tap(string path) => Tap(Find(path));

    public void Tap(Node node)
    {
        if (!node.Visible) throw new InvalidOperationException($"{node.Path} can't be seen");
        Tap(Middle(node));
    }

    public void Tap(Vector2 at)
    {
        App.Input.Press(0, at);
        Step();
        App.Input.Release(0, at);
        Step();
    }

    /// <summary>Presses at one point, moves to another in some frames, and lets go.</summary>
    public void Drag(Vector2 from, Vector2 to, int frames = 10)
    {
        App.Input.Press(0, from);
        Step();
        for (var i = 1; i <= frames; i++)
        {
            App.Input.Move(0, Vector2.Lerp(from, to, i / (float)frames));
            Step();
        }
        App.Input.Release(0, to);
        Step();
    }

    public void Type(string text)
    {
        App.Input.Type(text);
        Step();
    }

    public void Press(Key key, int times = 1, bool shift = false)
    {
        for (; times > 0; times--)
        {
            App.Input.Press(key, shift);
            Step();
        }
    }

    public void Back() => Press(Key.Back);

    public Vector2 Middle(Node node) =>
        App.Do(() => node.ToCanvas((new Vector2(0.5f) - node.Place.Pivot) * new Vector2(node.Width, node.Height)));

    /// <summary>What a finger at this point would touch.</summary>
    public Node? TouchedAt(Vector2 at) => App.Do(() => App.Root.Touched(at));

    /// <summary>Whether a tap on its middle goes to the node, to something in it, or to the control of which it is a piece.</summary>
    public bool Reaches(Node node)
    {
        var touched = TouchedAt(Middle(node));
        return touched != null && (node.All().Contains(touched) || touched.All().Contains(node));
    }

    /// <summary>The controls that the keyboard can choose now.</summary>
    public IReadOnlyList<Node> Controls => App.Do(() => Stop.All(App).ConvertAll(static stop => stop.Node));

    /// <summary>Those of them that no arrow leads to.</summary>
    public IReadOnlyList<Node> Unreached => App.Do(() => Steps.Unreached(Stop.All(App)).ToList());

    /// <summary>Ends the game, and the folder with the files that it wrote.</summary>
    public void Dispose()
    {
        App.Dispose();
        if (Directory.Exists(App.Folder)) Directory.Delete(App.Folder, recursive: true);
        Rethrow();
    }

    protected void Frame(float seconds)
    {
        App.Step(seconds);
        App.EndFrame();
        Rethrow();
    }

    protected void CatchUp(float seconds)
    {
        App.CatchUp(seconds);
        Rethrow();
    }

    /// <summary>Puts a fresh App on the stage.</summary>
    [MemberNotNull(nameof(App))]
    protected void Start(Action<App>? setUp, float ratio, AppParts? parts)
    {
        parts ??= new();
        App = new App(parts with { Random = parts.Random ?? new(1), Clock = parts.Clock ?? (() => Noon.AddSeconds(App!.Time)) });
        App.Failed += fault => failed ??= fault;
        App.Resize(ratio);
        if (setUp != null) App.Do(() => setUp(App));
        Rethrow();
    }

    void Rethrow()
    {
        var fault = failed;
        if (fault == null) return;
        failed = null;
        ExceptionDispatchInfo.Throw(fault);
    }
}
