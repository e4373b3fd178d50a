namespace Strivane.Stage;

/// <summary>
/// The scenes by name. A load takes effect at the end of the frame; the last one asked for wins, and drops a held one.
/// </summary>
public sealed class Scenes
{
    readonly App app;
    readonly Dictionary<string, Func<Node>> makers = [];
    readonly List<Node> open = [];
    SceneLoad? next;

    internal Scenes(App app) => this.app = app;

    /// <summary>The name of the scene that plays, not of one that joined it; empty before the first.</summary>
    public string Active { get; private set; } = "";

    /// <summary>Another scene will play after the end of this frame.</summary>
    public bool IsChanging => next is { Allowed: true, Dropped: false };

    public IEnumerable<string> Names => makers.Keys;

    /// <summary>Told once a scene plays.</summary>
    public Signal<string> Changed { get; } = new();

    public void Register(string name, Func<Node> make) => makers[name] = make;

    public bool Has(string name) => makers.ContainsKey(name);

    /// <summary>Replaces the open scenes, or with <paramref name="additive"/> joins them.</summary>
    public SceneLoad Load(string name, bool additive = false) => Ask(name, additive, allowed: true);

    /// <summary>Builds the scene behind the present one and holds it until it is allowed.</summary>
    public SceneLoad Preload(string name) => Ask(name, additive: false, allowed: false);

    SceneLoad Ask(string name, bool additive, bool allowed)
    {
        if (!makers.ContainsKey(name))
        {
            app.Log.Error($"There is no scene {name}");
            var none = new SceneLoad(name, additive);
            none.Drop();
            return none;
        }
        if (next is { Done: false }) next.Drop();
        next = new SceneLoad(name, additive);
        if (allowed) next.Allow();
        return next;
    }

    internal void FrameEnd()
    {
        var load = next;
        if (load == null || load.Dropped) return;
        try
        {
            load.Scene ??= makers[load.Name]();
        }
        catch (Exception fault)
        {
            load.Drop();
            next = null;
            app.Report(app.Root, fault);
            return;
        }
        if (!load.Allowed) return;
        next = null;
        if (!load.Additive)
        {
            Close();
            Active = load.Name;
        }
        if (load.Scene.Name == "") load.Scene.Name = load.Name;
        open.Add(load.Scene);
        app.Root.Add(load.Scene);
        load.Done = true;
        load.Scene = null;
        Changed.Raise(load.Name);
    }

    void Close()
    {
        foreach (var scene in open)
        {
            foreach (var survivor in Survivors(scene).ToArray()) survivor.MoveTo(app.Root);
            if (!scene.Persistent) scene.Destroy();
        }
        open.Clear();
        app.Sweep();
    }

    static IEnumerable<Node> Survivors(Node node) =>
        node.Persistent ? [node] : node.Children.SelectMany(Survivors);
}
