using System.Numerics;

namespace Strivane.Stage;

/// <summary>
/// The keyboard's way over the screen: it chooses among the controls that a touch would reach, so none behind a popup, and presses them.
/// </summary>
public sealed partial class Steps
{
    // Nobody has read yet what came so short a time ago.
    const float Unread = 0.4f;

    readonly App app;
    readonly List<Node> covered = [];   // chosen before, and waiting below what has opened since
    Node? chosen, pressed;
    double pressedAt;
    bool isFraming, isInReach;
    int seen = -1;

    internal Steps(App app) => this.app = app;

    /// <summary>The control that the keyboard has chosen, if a touch would reach it.</summary>
    public Node? Framed => isFraming && isInReach && chosen is { Visible: true } ? chosen : null;

    /// <summary>A click ends the choice; the next step goes on from there.</summary>
    internal void Leave(Node? clicked)
    {
        chosen = clicked;
        isFraming = false;
        covered.Clear();
    }

    /// <summary>Follows what opens over the chosen control, and what closes again.</summary>
    internal void Frame()
    {
        Forget();
        if (!isFraming || seen == app.Changes) return;
        seen = app.Changes;
        while (chosen is not { Visible: true } && covered.Count > 0)
        {
            chosen = covered[^1];
            covered.RemoveAt(covered.Count - 1);
        }
        isInReach = chosen != null && Stop.Of(chosen) != null;
    }

    // What has ended would hold its whole scene in memory.
    void Forget()
    {
        if (covered.Count > 0) covered.RemoveAll(static node => !node.Alive);
        if (chosen is { Alive: false }) chosen = null;
        if (pressed is { Alive: false }) pressed = null;
        if (Player is { Alive: false }) Player = null;
    }

    internal void Press(Key key, bool shift, bool control, bool repeated)
    {
        // A key that is held goes on stepping, but presses nothing more.
        if (repeated && (control || key is Key.Enter or Key.Space)) return;
        if (IsHeldOver(repeated)) return;
        if (control) PressShortcut(key);
        else if (key == Key.Tab) Go(shift ? -1 : 1);
        else if (Scroll(key)) return;
        else if ((Framed ?? FreePlayer) is { } node && node.Ask(node => node.OnStep(key, shift))) return;
        else if (Way(key) is { } way) Go(way);
        else if (key is Key.Enter or Key.Space) Press(key);
    }

    void Press(Key key)
    {
        var stop = Framed is { } framed ? Stop.Of(framed) : null;
        if (stop == null && key == Key.Enter) stop = MainAction();
        if (stop is not { } it || IsUnread(it.Node)) return;
        pressed = it.Node;
        pressedAt = app.Uptime;
        if (it.Node is TextField field) app.Input.Focus = field;
        else app.Input.Tap(it.At);
        GiveBack();
    }

    /// <summary>Ends the choice where somebody plays by keys, who hears them again. False if nothing was chosen there.</summary>
    internal bool GiveBack()
    {
        if (Framed == null || FreePlayer == null) return false;
        Leave(null);
        return true;
    }

    // Also what the last key has uncovered: a second press was meant for the same control, or for none.
    bool IsUnread(Node node) =>
        app.Uptime - node.ShownSince < Unread || (node != pressed && app.Uptime - pressedAt < Unread);

    /// <summary>The one button that Enter presses by itself; never one that spends something.</summary>
    Stop? MainAction()
    {
        var main = Stop.All(app).FindAll(static stop => stop.Node is Button { IsMain: true, Spends: false });
        return main.Count == 0 ? null : main[^1];
    }

    void PressShortcut(Key key)
    {
        foreach (var stop in Stop.All(app))
        {
            if (stop.Node is not Button button || button.Shortcut != key) continue;
            app.Input.Tap(stop.At);
            return;
        }
    }

    /// <summary>Shows the frame on a control, and scrolls there.</summary>
    void Choose(Node node)
    {
        if (chosen is { Visible: true } && !isInReach && isFraming) covered.Add(chosen);
        chosen = node;
        isFraming = isInReach = true;
        seen = -1;
        for (var above = node.Parent?.FindUp<ScrollView>(); above != null; above = above.Parent?.FindUp<ScrollView>()) above.Reveal(node);
        if (node is TextField field) field.SelectAll();
        else app.Input.Focus = null;
    }

    /// <summary>To the next control as one reads, or to the last one; round at the ends.</summary>
    void Go(int by) => Go(by, (_, from) =>
    {
        var order = Stop.Read(app);
        var at = order.FindIndex(stop => stop.Node == from?.Node);
        if (at < 0) return by > 0 ? order[0] : order[^1];
        return order[(at + by + order.Count) % order.Count];
    });

    /// <summary>To the nearest control on one side.</summary>
    void Go(Vector2 way) => Go(way.X + way.Y, (stops, from) => from is { } start ? Nearest(stops, start, way) : First(stops), way);

    /// <summary>A list that has more on that side scrolls along before the way leads out of it.</summary>
    void Go(float forwards, Func<List<Stop>, Stop?, Stop?> choose, Vector2? way = null)
    {
        const int mostScrolls = 20;
        chosen = app.Input.Focus ?? chosen;
        for (var scrolls = 0; ; scrolls++)
        {
            var stops = Stop.All(app);
            if (stops.Count == 0) return;
            var from = stops.Find(stop => stop.Node == chosen);
            var next = choose(stops, from.Node == null ? null : from);
            var list = from.Node?.Parent?.FindUp<ScrollView>();
            var leaves = list != null && (next == null || next.Value.Node.Parent?.FindUp<ScrollView>() != list);
            if (leaves && scrolls < mostScrolls && list!.Advance(forwards, way)) continue;
            if (next is { } found) Choose(found.Node);
            return;
        }
    }

    Stop? First(List<Stop> stops)
    {
        var main = stops.FindIndex(static stop => stop.Node is Button { IsMain: true });
        return main >= 0 ? stops[main] : Stop.Read(app)[0];
    }

    static readonly Vector2[] ways = [new(-1, 0), new(1, 0), new(0, -1), new(0, 1)];

    /// <summary>Which of some controls no arrow leads to, beginning with the first.</summary>
    internal static IEnumerable<Node> Unreached(List<Stop> stops)
    {
        var reached = stops.Take(1).ToList();
        for (var i = 0; i < reached.Count; i++)
            foreach (var way in ways)
                if (Nearest(stops, reached[i], way) is { } next && !reached.Contains(next)) reached.Add(next);
        return stops.Except(reached).Select(static stop => stop.Node);
    }

    static Vector2? Way(Key key) => key switch
    {
        Key.Left => new(-1, 0),
        Key.Right => new(1, 0),
        Key.Up => new(0, -1),
        Key.Down => new(0, 1),
        _ => null,
    };

    static Stop? Nearest(List<Stop> stops, Stop from, Vector2 way)
    {
        Stop? nearest = null;
        var least = float.PositiveInfinity;
        foreach (var stop in stops)
        {
            if (stop.Node == from.Node) continue;
            var distance = Distance(stop, from, way);
            if (distance >= least) continue;
            least = distance;
            nearest = stop;
        }
        return nearest;
    }

    /// <summary>How far a control is that way; what lies aside counts more, and what lies elsewhere not at all.</summary>
    static float Distance(Stop to, Stop from, Vector2 way)
    {
        const float aside = 3, offMiddle = 0.1f, least = 2;
        var middles = new Vector2(to.Box.MidX - from.Box.MidX, to.Box.MidY - from.Box.MidY);
        var ahead = Vector2.Dot(middles, way);
        if (ahead < least) return float.PositiveInfinity;
        var besides = (middles - way * ahead).Length();
        var sizes = new Vector2(to.Box.Width + from.Box.Width, to.Box.Height + from.Box.Height) / 2;
        var along = Math.Abs(Vector2.Dot(sizes, way));
        var across = sizes.X + sizes.Y - along;
        return Math.Max(0, ahead - along) + aside * Math.Max(0, besides - across) + offMiddle * (ahead + besides);
    }
}
