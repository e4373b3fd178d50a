namespace Strivane.Stage;

/// <summary>
/// Everything on screen, and every long-lived service: a name, a parent, children and an own active flag.
/// Constructors build children and keep values; whatever starts something belongs into the calls of the life cycle.
/// </summary>
public partial class Node(string name = "")
{
    readonly List<Node> children = [];
    bool active = true;
    bool woken;
    bool started;
    bool told;      // OnShow has been called and OnHide has not
    bool ending;    // Destroy is under way
    int shownAt;    // the beat in which this node became visible

    public string Name { get; set; } = name;
    public Node? Parent { get; private set; }
    public IReadOnlyList<Node> Children => children;

    /// <summary>False once the node is destroyed; a kept reference is then as good as none.</summary>
    public bool Alive { get; private set; } = true;

    /// <summary>Whether the node and all above it are active and stand in a running App.</summary>
    public bool Visible { get; private set; }

    /// <summary>A persistent node, with all below it, survives the change of scenes.</summary>
    public bool Persistent { get; init; }

    /// <summary>The App whose tree holds this node, else the running one.</summary>
    public App App => tree ?? App.Current;
    App? tree;

    internal App? Tree => tree;

    /// <summary>The App's uptime when the node last became visible.</summary>
    internal double ShownSince { get; private set; }

    /// <summary>How often the node has been hidden. With the next time its routines end, and what it hears while it is shown.</summary>
    internal int Hidings { get; private set; }

    /// <summary>The node's own flag; hidden nodes sleep, but are found by path.</summary>
    public bool Active
    {
        get => active;
        set
        {
            if (active == value || !Alive || ending) return;
            active = value;
            Settle();
            Parent?.ChildrenChanged();
        }
    }

    /// <summary>Siblings on a higher layer lie above those on a lower one, whatever their order.</summary>
    public int Layer
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            Parent?.MoveChild(this, Parent.children.Count);
        }
    }

    /// <summary>The place among the siblings; the last one lies on top.</summary>
    public int Index
    {
        get => Parent?.children.IndexOf(this) ?? 0;
        set => Parent?.MoveChild(this, value);
    }

    public string Path => Parent is null or { Parent: null } ? Name : $"{Parent.Path}/{Name}";

    protected virtual void OnWake() { }
    protected virtual void OnShow() { }
    protected virtual void OnStart() { }
    protected virtual void OnFrame(float time) { }
    protected virtual void OnHide() { }
    protected virtual void OnDestroy() { }

    /// <summary>A child was added, removed, moved, shown or hidden.</summary>
    protected virtual void OnChildrenChanged() { }

    public T Add<T>(T child) where T : Node => Insert(children.Count, child);

    public T Insert<T>(int index, T child) where T : Node
    {
        if (!Alive || !child.Alive) return child;
        for (Node? above = this; above != null; above = above.Parent)
            if (above == child) throw new InvalidOperationException($"{child.Name} can't stand below itself");
        var former = child.Parent;
        if (former != null)
        {
            former.children.Remove(child);
            child.Redraw();
            former.ChildrenChanged();
        }
        child.Parent = this;
        children.Insert(SlotFor(child, index), child);
        if (child.tree != tree) child.Plant(tree);
        child.Measure();
        child.Settle();
        child.Redraw();
        ChildrenChanged();
        return child;
    }

    /// <summary>
    /// Moves the node, awake as it is, below another parent;
    /// with <paramref name="keepPosition"/> it stays where it is on the canvas.
    /// </summary>
    public void MoveTo(Node parent, int index = int.MaxValue, bool keepPosition = false)
    {
        var position = keepPosition ? CanvasPosition : default;
        parent.Insert(Math.Min(index, parent.children.Count), this);
        if (keepPosition) CanvasPosition = position;
    }

    /// <summary>Ends the node and all below it at once; the call under way goes on to its end.</summary>
    public void Destroy()
    {
        if (!Alive || ending) return;
        ending = true;
        active = false;
        Redraw();
        Settle();
        End();
        if (Parent is { } parent)
        {
            parent.children.Remove(this);
            parent.ChildrenChanged();
        }
    }

    public void DestroyChildren()
    {
        foreach (var child in children.ToArray()) child.Destroy();
    }

    void End()
    {
        // Not a loop over the list: what a child does at its end may add another one.
        while (children.Find(static child => child.Alive) is { } child) child.End();
        if (!Alive) return;
        Alive = false;
        tree?.Forget(this);
        if (woken) Guard(static node => node.OnDestroy());
    }

    /// <summary>The first node at a path of names such as "Window/BtnOk", also a hidden one.</summary>
    public Node? Find(string path)
    {
        var cut = path.IndexOf('/');
        var first = cut < 0 ? path.AsSpan() : path.AsSpan(0, cut);
        foreach (var child in children)
        {
            if (!first.SequenceEqual(child.Name)) continue;
            if (cut < 0) return child;
            if (child.Find(path[(cut + 1)..]) is { } found) return found;
        }
        return null;
    }

    public T? Find<T>(string path) where T : Node => Find(path) as T;

    /// <summary>The nearest node of a type: this one or one above it.</summary>
    public T? FindUp<T>() where T : class
    {
        for (var node = this; node != null; node = node.Parent)
            if (node is T found) return found;
        return null;
    }

    /// <summary>The first node of a type in this subtree, this one included.</summary>
    public T? FindDown<T>() where T : class
    {
        if (this is T self) return self;
        foreach (var child in children)
            if (child.FindDown<T>() is { } found) return found;
        return null;
    }

    /// <summary>This node and all below it, parents first.</summary>
    public IEnumerable<Node> All() => Walk(hiddenToo: true);

    /// <summary>The same without what is switched off, which is most of a menu.</summary>
    public IEnumerable<Node> AllActive() => Walk(hiddenToo: false);

    IEnumerable<Node> Walk(bool hiddenToo)
    {
        var waiting = new Stack<Node>([this]);
        while (waiting.TryPop(out var node))
        {
            if (!hiddenToo && !node.Active) continue;
            yield return node;
            for (var i = node.children.Count - 1; i >= 0; i--) waiting.Push(node.children[i]);
        }
    }

    int SlotFor(Node child, int index)
    {
        index = Math.Clamp(index, 0, children.Count);
        while (index > 0 && children[index - 1].Layer > child.Layer) index--;
        while (index < children.Count && children[index].Layer < child.Layer) index++;
        return index;
    }

    void MoveChild(Node child, int index)
    {
        children.Remove(child);
        children.Insert(SlotFor(child, index), child);
        child.Redraw();
        ChildrenChanged();
    }

    void ChildrenChanged()
    {
        tree?.OrderChanged();
        Arrange();
        if (Alive) Guard(static node => node.OnChildrenChanged());
    }

    internal void Plant(App? app)
    {
        tree = app;
        if (app != null && arrangeDue) app.Arranging.Add(this);
        foreach (var child in children) child.Plant(app);
    }

    // Brings what the subtree has been told in line with what holds now. A handler may change that again at any
    // moment, so each step looks at the present state and the nested call tells the rest.
    void Settle()
    {
        var now = Alive && active && (Parent?.Visible ?? tree?.Root == this);
        if (now == Visible) return;
        Turn(now);
        tree?.OrderChanged();
        if (now)
        {
            Wake();
            if (Parent is null or { told: true }) TellShown();
        }
        else TellHidden();
    }

    void Turn(bool visible)
    {
        Visible = visible;
        if (visible)
        {
            shownAt = tree!.Beat;
            ShownSince = tree.Uptime;
        }
        foreach (var child in children)
            if (child.active && child.Visible != visible) child.Turn(visible);
    }

    void Wake()
    {
        if (!Visible) return;
        if (!woken)
        {
            woken = true;
            Guard(static node => node.OnWake());
        }
        if (children.Count > 0) foreach (var child in children.ToArray()) child.Wake();
    }

    void TellShown()
    {
        if (!Visible) return;
        if (!told)
        {
            told = true;
            Guard(static node => node.OnShow());
        }
        if (children.Count > 0) foreach (var child in children.ToArray()) child.TellShown();
    }

    void TellHidden()
    {
        if (children.Count > 0) foreach (var child in children.ToArray()) child.TellHidden();
        if (Visible) return;
        Hidings++;
        EndRoutines();
        if (!told) return;
        told = false;
        Guard(static node => node.OnHide());
    }

    internal void ListVisible(List<Node> order)
    {
        if (!Visible) return;
        order.Add(this);
        foreach (var child in children) child.ListVisible(order);
    }

    internal void StartIfNew()
    {
        if (started || !Visible) return;
        started = true;
        Guard(static node => node.OnStart());
    }

    internal void Frame(float time, int beat)
    {
        if (!Visible || !started || shownAt == beat) return;
        try { OnFrame(time); }
        catch (Exception fault) { App.Report(this, fault); }
    }

    /// <summary>Asks what a class may answer in its own way; one that fails has answered nothing.</summary>
    internal T? Ask<T>(Func<Node, T> question)
    {
        try { return question(this); }
        catch (Exception fault) { App.Report(this, fault); }
        return default;
    }

    void Guard(Action<Node> call)
    {
        try { call(this); }
        catch (Exception fault) { App.Report(this, fault); }
    }
}
