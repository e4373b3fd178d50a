using System.Numerics;

namespace Strivane.Stage;

/// <summary>
/// A window on content that is longer than it: dragged, thrown or turned by the wheel, springing back at its ends.
/// What is added to <see cref="Content"/> gives it its length.
/// </summary>
public class ScrollView : Node
{
    const float DragBegins = 14;
    const float SlowsTo = 0.135f;       // what a second leaves of the speed
    const float Spring = 12;            // how fast the ends pull back
    const float WheelStep = 120;
    const float FadesAtStart = 16, FadesAtEnd = 110;

    readonly bool sideways;
    float offset, speed, last, wheelTo;
    float grabbed;
    bool wheeling;
    Tween? gliding;

    public ScrollView(string name = "", bool sideways = false, Node? content = null) : base(name)
    {
        this.sideways = sideways;
        Touchable = Clips = true;
        Content = Add(content ?? (sideways ? new Row("Content") { Across = 0 } : new Column("Content")));
        Content.Place = sideways
            ? new(0, 0, 0, 0, Vector2.Zero, new(0, 1), new(0, 0.5f))
            : new(0, 0, 0, 0, new(0, 1), Vector2.One, new(0.5f, 1));
    }

    public Node Content { get; }

    public bool IsSideways => sideways;

    /// <summary>Content that goes on beyond an end fades out there instead of being cut off.</summary>
    public bool Fades { get; set; }

    protected override EdgeFade Fade
    {
        get
        {
            if (!Fades) return default;
            var start = Math.Clamp(offset, 0, FadesAtStart);
            var end = Math.Clamp(Furthest - offset, 0, FadesAtEnd);
            return sideways ? new(start, 0, end, 0) : new(0, start, 0, end);
        }
    }

    /// <summary>Told where it has scrolled to.</summary>
    public Signal<float> Scrolled { get; } = new();

    public bool Interactable { get; set; } = true;
    public bool Held { get; private set; }

    /// <summary>How far the content has moved up, or to the left.</summary>
    public float Offset
    {
        get => offset;
        set
        {
            Halt();
            Slide(Math.Clamp(value, 0, Furthest));
        }
    }

    /// <summary>The offset at which the content's end shows.</summary>
    public float Furthest => Math.Max(0, sideways ? Content.Width - Width : Content.Height - Height);

    protected float Speed => speed;

    /// <summary>Neither held nor on its way anywhere.</summary>
    protected bool Rests => !Held && speed == 0 && !wheeling && gliding is not { Running: true };

    public Tween ScrollTo(float offset, float seconds = 0.3f)
    {
        Halt();
        return gliding = Count(this.offset, Math.Clamp(offset, 0, Furthest), seconds, Slide, Ease.OutCubic);
    }

    /// <summary>Scrolls as little as shows the whole node, or its beginning if it is longer than the window.</summary>
    public void Show(Node node)
    {
        var size = new Vector2(node.Width, node.Height);
        var upperLeft = new Vector2(0, 1) * size - node.Place.Pivot * size;
        var corner = Content.ToLocal(node.ToCanvas(upperLeft));
        var (start, length) = sideways ? (corner.X, node.Width) : (-corner.Y, node.Height);
        Offset = Math.Clamp(offset, Math.Min(start, start + length - Window), start);
    }

    /// <summary>Scrolls so far that a node stands free of the edges where the content fades.</summary>
    internal virtual void Reveal(Node node)
    {
        if (Furthest <= 0) return;
        var before = offset;
        Show(node);
        var faded = (sideways ? 0 : 1) * (Fades ? 1 : 0);
        if (offset > before) Offset = offset + faded * FadesAtEnd;
        else if (offset < before) Offset = offset - faded * FadesAtStart;
    }

    /// <summary>For the keyboard: scrolls on by half a window, unless the way doesn't run along the content or ends here.</summary>
    internal virtual bool Advance(float forwards, Vector2? way)
    {
        if (!Interactable || (way is { } asked && (asked.X != 0) != sideways)) return false;
        var before = offset;
        Offset = offset + forwards * Window / 2;
        return offset != before;
    }

    /// <summary>A key moves it by a window, or to an end.</summary>
    internal virtual void Turn(Key key)
    {
        const float share = 0.85f;
        ScrollTo(key switch
        {
            Key.Home => 0,
            Key.End => Furthest,
            Key.PageUp => offset - share * Window,
            _ => offset + share * Window,
        });
    }

    /// <summary>The first item that begins with a letter, brought into sight; null if none does.</summary>
    internal virtual Node? Seek(string letter) => null;

    protected virtual void OnScroll() { }

    /// <summary>The finger has let go; true when the class moves on by itself.</summary>
    protected virtual bool OnLetGo() => false;

    protected internal override bool Takes(Touch touch)
    {
        if (!Interactable || Furthest <= 0) return false;
        var way = Vector2.Abs(touch.Position - touch.Start);
        return sideways ? way.X > DragBegins && way.X > way.Y : way.Y > DragBegins && way.Y > way.X;
    }

    protected internal override void OnPress(Touch touch)
    {
        if (!Interactable) return;
        Halt();
        Held = true;
        last = offset;
        grabbed = Stretched(offset) + Along(touch);
    }

    protected internal override void OnDrag(Touch touch)
    {
        if (!Held) return;
        var wanted = grabbed - Along(touch);
        var beyond = wanted - Math.Clamp(wanted, 0, Furthest);
        Slide(wanted - beyond + Yield(beyond));
    }

    protected internal override void OnRelease(Touch touch) => LetGo();
    protected internal override void OnCancel(Touch touch) => LetGo();

    protected internal override bool OnWheel(float steps, bool isSideways)
    {
        if (!Interactable || Furthest <= 0 || (isSideways && !sideways)) return false;
        // A list of rows would never move if they took the wheel.
        if (sideways && !isSideways && Parent?.FindUp<ScrollView>() is { sideways: false, Furthest: > 0 }) return false;
        var from = wheeling ? wheelTo : offset;
        Halt();
        wheelTo = Math.Clamp(from - steps * WheelStep, 0, Furthest);
        wheeling = true;
        return true;
    }

    protected override void OnFrame(float time)
    {
        if (time <= 0) return;
        if (Held)
        {
            speed += ((offset - last) / time - speed) * Math.Min(1, 10 * time);
            last = offset;
            return;
        }
        if (wheeling)
        {
            Slide(offset + (wheelTo - offset) * Math.Min(1, Spring * time));
            if (MathF.Abs(wheelTo - offset) < 0.5f) Offset = wheelTo;
            return;
        }
        var end = Furthest; // asked first: what is still to be arranged may move the content
        var beyond = offset - Math.Clamp(offset, 0, end);
        if (beyond != 0)
        {
            speed *= MathF.Pow(1e-4f, time);
            var next = offset + speed * time - beyond * Math.Min(1, Spring * time);
            Slide(MathF.Abs(beyond) < 0.5f ? offset - beyond : next);
        }
        else if (speed != 0)
        {
            Slide(offset + speed * time);
            speed *= MathF.Pow(SlowsTo, time);
            if (MathF.Abs(speed) < 10) speed = 0;
        }
    }

    protected override void OnArrange()
    {
        // Content that has become shorter, or a larger window: an end must not stand open.
        if (!Held && offset > Furthest) Slide(Furthest);
    }

    protected void Slide(float to)
    {
        if (offset == to) return;
        offset = to;
        if (sideways) Content.X = -offset;
        else Content.Y = offset;
        OnScroll();
        Scrolled.Raise(offset);
    }

    void Halt()
    {
        gliding?.Stop();
        speed = 0;
        wheeling = false;
    }

    void LetGo()
    {
        if (!Held) return;
        Held = false;
        if (OnLetGo()) speed = 0;
    }

    float Along(Touch touch)
    {
        var at = ToLocal(touch.Position);
        return sideways ? at.X : -at.Y;
    }

    // Beyond the ends the content follows the finger less and less.
    float Yield(float beyond) => MathF.Sign(beyond) * (1 - 1 / (MathF.Abs(beyond) * 0.55f / Window + 1)) * Window;

    float Stretched(float offset)
    {
        var inside = Math.Clamp(offset, 0, Furthest);
        var yielded = Math.Min(MathF.Abs(offset - inside) / Window, 0.99f);
        return inside + MathF.Sign(offset - inside) * (1 / (1 - yielded) - 1) / 0.55f * Window;
    }

    float Window => Math.Max(1, sideways ? Width : Height);
}
