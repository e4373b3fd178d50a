using System.Numerics;

namespace Strivane.Stage;

/// <summary>
/// Touches, the back key and the keyboard. The window posts what happened; the nodes hear of it at the start of the next
/// frame, a press and a release that arrive together in two frames.
/// </summary>
public sealed class Input
{
    const int KeysFinger = 100;

    readonly App app;
    readonly List<Touch> touches = [];
    List<Happening> happenings = [], later = [];
    Node? focus, clicked;

    internal Input(App app)
    {
        this.app = app;
        Pointer = new(app);
        Steps = new(app);
    }

    /// <summary>The mouse, where it only points.</summary>
    public Pointer Pointer { get; }

    /// <summary>What the keyboard has chosen on the screen.</summary>
    public Steps Steps { get; }

    /// <summary>All touches of this frame, also those that ended in it.</summary>
    public IReadOnlyList<Touch> Touches => touches;
    public int Count => touches.Count;

    /// <summary>How many fingers are down now.</summary>
    public int Fingers => touches.Count(static touch => touch.Phase < TouchPhase.Ended);

    /// <summary>Off: only the first finger counts.</summary>
    public bool MultiTouch { get; set; } = true;

    /// <summary>The back key went down in this frame.</summary>
    public bool BackDown { get; private set; }

    /// <summary>Units of the canvas to a pixel by which the mouse can move.</summary>
    public float Pixel => WindowWidth > 0 ? app.Width / WindowWidth : 1;

    /// <summary>In the mouse's pixels; 0 without a window.</summary>
    internal int WindowWidth { private get; set; }

    /// <summary>Set by the desktop; a plain text in tests.</summary>
    public Func<string> ReadClipboard { get; set; } = () => "";
    public Action<string> WriteClipboard { get; set; } = _ => { };

    /// <summary>Puts a PNG on the clipboard, with a text if that isn't empty.</summary>
    public Action<byte[], string> WritePicture { get; set; } = static (_, _) => { };

    /// <summary>The node that the keyboard writes to.</summary>
    public Node? Focus
    {
        get => focus is { Visible: true } ? focus : null;
        set
        {
            if (focus == value) return;
            var former = focus;
            focus = value;
            if (former is { Alive: true }) Tell(former, node => node.OnFocus(false));
            if (focus != null) Tell(focus, node => node.OnFocus(true));
        }
    }

    /// <param name="id">Which finger.</param>
    /// <param name="at">Where on the canvas.</param>
    /// <param name="clicks">Given by a mouse: how many clicks in a row this is. Fingers have none.</param>
    public void Press(int id, Vector2 at, int clicks = 0) => Post(new(What.Press, id, at, Clicks: clicks));

    /// <summary>The mouse has moved, with a button down or not; null when it has left the window.</summary>
    public void Point(Vector2? at) => Post(new(What.Point, at == null ? -1 : 0, at ?? default));

    public void Move(int id, Vector2 at) => Post(new(What.Move, id, at));
    public void Release(int id, Vector2 at) => Post(new(What.Release, id, at));

    /// <summary>Takes all touches away, as when the window loses the focus.</summary>
    public void CancelTouches() => Post(new(What.Cancel, 0, default));
    public void Wheel(Vector2 at, float steps, bool isSideways = false) =>
        Post(new(What.Wheel, 0, at, Steps: steps, IsSideways: isSideways));

    /// <param name="text">What the keyboard writes.</param>
    /// <param name="latin">For a single key: what it would write on an English keyboard.</param>
    public void Type(string text, string latin = "") => Post(new(What.Text, 0, default, text, latin));

    public void Press(Key key, bool shift = false, bool control = false, bool repeated = false) =>
        Post(new(What.Key, 0, default, Key: key, Shift: shift, Control: control, Repeated: repeated));

    /// <summary>Presses what a key has chosen, just as a finger would.</summary>
    internal void Tap(Vector2 at)
    {
        Post(new(What.Press, KeysFinger, at));
        Post(new(What.Release, KeysFinger, at));
    }

    void Post(Happening happening)
    {
        lock (touches) happenings.Add(happening);
    }

    internal void Frame()
    {
        BackDown = false;
        if (focus is { Visible: false }) Focus = null;
        touches.RemoveAll(touch => touch.Phase >= TouchPhase.Ended);
        foreach (var touch in touches)
        {
            touch.Phase = TouchPhase.Still;
            touch.Moved = default;
            touch.Follow(app.Time);
            if (touch.Node is { Visible: false }) Cancel(touch, TouchPhase.Still);
        }
        if (happenings.Count == 0) return;
        List<Happening> now;
        lock (touches)
        {
            // The two lists take turns: one is worked through while the other fills.
            now = happenings;
            happenings = later;
            later = now;
        }
        for (var i = 0; i < now.Count; i++)
        {
            // What follows a press of this frame waits for the next one, with all that comes after it.
            if (now[i].What == What.Release && touches.Any(touch => touch.Id == now[i].Id && touch.Phase == TouchPhase.Began))
            {
                lock (touches) happenings.InsertRange(0, now[i..]);
                break;
            }
            Handle(now[i]);
        }
        now.Clear();
    }

    /// <summary>Pointer and frame follow what the frame has moved.</summary>
    internal void EndFrame()
    {
        if (clicked is { Alive: false }) clicked = null;
        Pointer.Frame();
        Steps.Frame();
    }

    void Handle(Happening it)
    {
        var touch = touches.Find(touch => touch.Id == it.Id && touch.Phase < TouchPhase.Ended);
        switch (it.What)
        {
            case What.Press when touch == null && (MultiTouch || Fingers == 0):
                var taker = app.Root.Touched(it.At);
                if (!IsMeantFor(taker, it)) break;
                touch = new Touch(it.Id, it.At, app.Time) { Node = taker, IsSecondHalf = it.Clicks > 1 };
                touches.Add(touch);
                if (it.Id != KeysFinger) Steps.Leave(touch.Node);
                if (Focus is { } writing && touch.Node != writing) Focus = null;
                Tell(touch.Node, node => node.OnPress(touch));
                break;
            case What.Move when touch != null && touch.Position != it.At:
                touch.Moved += it.At - touch.Position;
                touch.Position = it.At;
                touch.Follow(app.Time);
                if (touch.Phase != TouchPhase.Began) touch.Phase = TouchPhase.Moved;
                Offer(touch);
                Tell(touch.Node, node => node.OnDrag(touch));
                break;
            case What.Release when touch != null:
                touch.Position = it.At;
                touch.Follow(app.Time);
                touch.Phase = TouchPhase.Ended;
                Tell(touch.Node, node => node.OnRelease(touch));
                break;
            case What.Point:
                if (it.Id < 0) Pointer.Leave();
                else Pointer.Move(it.At);
                break;
            case What.Cancel:
                foreach (var held in touches.ToArray())
                    if (held.Phase < TouchPhase.Ended) Cancel(held, TouchPhase.Cancelled);
                break;
            case What.Wheel:
                for (var node = app.Root.Touched(it.At, node => node.Touchable || node.Clips); node != null; node = node.Parent)
                    if (node.Ask(node => node.OnWheel(it.Steps, it.IsSideways))) break;
                break;
            case What.Text:
                if (Focus == null) Steps.Type(it.Text, it.Latin);
                else Tell(Focus, node => node.OnText(it.Text));
                break;
            case What.Key when it.Key == Key.Back && Steps.TakeBack():
                break;
            case What.Key when it.Key == Key.Back:
                BackDown = true;
                Steps.GoBack();
                app.Back.Raise();
                break;
            case What.Key when Focus is { } field && !LeavesField(it):
                Tell(field, node => node.OnKey(it.Key, it.Shift, it.Control));
                // Its text is done: the next Enter presses the button.
                if (Focus == null && it.Key == Key.Enter) Steps.Leave(field);
                break;
            case What.Key:
                Steps.Press(it.Key, it.Shift, it.Control, it.Repeated);
                break;
        }
        Pointer.Stir();
    }

    // With Shift, up and down select as far as a line goes.
    static bool LeavesField(Happening it) =>
        it.Key is Key.Tab or Key.PageUp or Key.PageDown || (it.Key is Key.Up or Key.Down && !it.Shift);

    /// <summary>
    /// Whether a mouse was clicked at what lies there. The second half of a double click was meant for who took the first, and nobody
    /// aims at what has come under the resting pointer only just now.
    /// </summary>
    bool IsMeantFor(Node? taker, Happening press)
    {
        if (press.Id == KeysFinger) return true;
        if (press.Clicks == 0) Pointer.Leave();
        if (press.Clicks > 1) return taker == clicked;
        clicked = taker;
        return press.Clicks == 0 || !Pointer.HasJustMet(taker, press.At);
    }

    void Offer(Touch touch)
    {
        for (var above = touch.Node?.Parent; above != null; above = above.Parent)
        {
            if (!above.Ask(above => above.Takes(touch))) continue;
            Tell(touch.Node, node => node.OnCancel(touch));
            touch.Node = above;
            Tell(above, node => node.OnPress(touch));
            return;
        }
    }

    void Cancel(Touch touch, TouchPhase phase)
    {
        var node = touch.Node;
        touch.Node = null;
        touch.Phase = phase;
        Tell(node, node => node.OnCancel(touch));
    }

    void Tell(Node? node, Action<Node> call)
    {
        if (node is not { Alive: true }) return;
        try { call(node); }
        catch (Exception fault) { app.Report(node, fault); }
    }

    enum What { Press, Move, Release, Point, Cancel, Wheel, Text, Key }

    readonly record struct Happening(
        What What, int Id, Vector2 At, string Text = "", string Latin = "", float Steps = 0, bool IsSideways = false, int Clicks = 0,
        Key Key = default, bool Shift = false, bool Control = false, bool Repeated = false);
}
