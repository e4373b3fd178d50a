using System.Numerics;

namespace Strivane.Stage;

/// <summary>
/// The keyboard's way over the screen: it chooses among the controls that a touch would reach, so none behind a popup, and presses them.
/// </summary>
public sealed partial class Steps
{
    // Nobody has read yet what came so short a time ago.
    internal const float Unread = 0.4f;

    readonly App app;
    readonly List<Node> covered = [];   // chosen before, and waiting below what has opened since
    Node? chosen, pressed;
    double pressedAt, triedAt;          // a press that did something, and one that did nothing
    bool isFraming, isInReach, hasChosen, isGoingBack;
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

    /// <summary>The back key: the frame goes back, too, even from what both screens show.</summary>
    internal void GoBack() => isGoingBack = true;

    /// <summary>Follows what opens over the chosen control, and what closes again.</summary>
    internal void Frame()
    {
        Forget();
        if (!isFraming || seen == app.Changes) return;
        seen = app.Changes;
        isInReach = IsInReach(chosen);
        if (isInReach && !isGoingBack) return;
        var last = covered.FindLastIndex(IsInReach);
        if (last < 0) return;
        chosen = covered[last];
        covered.RemoveRange(last, covered.Count - last);
        isInReach = true;
    }

    static bool IsInReach(Node? node) => node != null && Stop.Of(node) != null;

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
        isGoingBack = false;
        // A key that is held goes on stepping, but presses nothing more.
        if (repeated && (control || key is Key.Enter or Key.Space)) return;
        if (IsHeldOver(repeated)) return;
        if (control) PressShortcut(key);
        else if (key == Key.Tab) Go(shift ? -1 : 1);
        else if (Scroll(key)) return;
        else if (key == Key.Space && IsSeeking) Type(" ", " ");
        else if (Hearer is { } node && node.Ask(node => node.OnStep(key, shift)))
        {
            if (key is Key.Enter or Key.Space) Note(node);
        }
        else if (Way(key) is { } way) Go(way);
        else if (key is Key.Enter or Key.Space) Press(key);
    }

    Node? Hearer => Framed ?? (app.Input.Focus == null ? FreePlayer : null);

    void Press(Key key)
    {
        var stop = Framed is { } framed ? Stop.Of(framed) : null;
        if (stop == null && key == Key.Space) return;
        stop ??= MainAction();
        if (stop is not { } it || IsUnread(it.Node))
        {
            // Who hammers a key goes on doing so. Who has chosen something since means that.
            if (!hasChosen) triedAt = app.Uptime;
            return;
        }
        Note(it.Node);
        if (it.Node is TextField field) app.Input.Focus = field;
        else app.Input.Tap(it.At);
        GiveBack();
    }

    void Note(Node node)
    {
        pressed = node;
        pressedAt = app.Uptime;
        hasChosen = false;
    }

    /// <summary>Ends the choice where somebody plays by keys, who hears them again. False if nothing was chosen there.</summary>
    internal bool GiveBack()
    {
        if (Framed == null || FreePlayer == null) return false;
        Leave(null);
        return true;
    }

    // Also what the last key has uncovered: a second press was meant for the same control, or for none.
    bool IsUnread(Node node)
    {
        if (app.Uptime - node.ShownSince < Unread) return true;
        if (node == pressed) return false;
        // Where a tap anywhere goes on, nothing is lost by who hammers.
        var last = node.CoversWindow ? pressedAt : Math.Max(pressedAt, triedAt);
        return app.Uptime - last < Unread;
    }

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
        // What lay under a banner no longer waits.
        covered.RemoveAll(IsInReach);
        if (chosen != null && !isInReach && isFraming)
        {
            covered.Remove(chosen);
            covered.Add(chosen);
        }
        chosen = node;
        isFraming = isInReach = hasChosen = true;
        triedAt = 0;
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
        var start = app.Input.Focus ?? chosen;
        for (var scrolls = 0; ; scrolls++)
        {
            var stops = Stop.All(app);
            if (stops.Count == 0) return;
            var from = stops.Find(stop => stop.Node == start);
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
}
