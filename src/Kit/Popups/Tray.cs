using System.Numerics;
using SkiaSharp;

namespace Strivane.Kit;

/// <summary>
/// A sheet that comes up from the lower edge, or hangs above its button where the window is wide.
/// A tap outside, a drag down or the back key closes it.
/// </summary>
public sealed class Tray : Node, ITakesBack
{
    const float Time = 0.25f, DragCloses = 120, OffScreen = 40;

    readonly Sheet sheet;
    readonly Button outside;
    Place rest;
    Tween? moving;
    bool closing, hangs;
    float away; // from 0, at rest, to 1, gone

    /// <param name="name">The node's name.</param>
    /// <param name="height">How high it stands.</param>
    /// <param name="veil">Off over a match: the game goes on above it.</param>
    public Tray(string name, float height, bool veil = true) : base(name)
    {
        Layer = 1;
        Add(outside = veil ? new Dim(0.5f) : new Button("Outside") { Silent = true });
        Add(sheet = new Sheet(this));
        Content = sheet.Add(new Node("Content"));
        outside.Clicked.Add(this, () =>
        {
            Close();
            Passed.Raise();
        });
        Stand(height);
    }

    /// <summary>The 1080 units in the middle, below the handle; all of a tray that hangs.</summary>
    public Node Content { get; }

    /// <summary>A click beside it has closed it.</summary>
    public Signal Passed { get; } = new();

    /// <summary>It is out of sight.</summary>
    public Signal Gone { get; } = new();

    /// <summary>Closed, it is only hidden, and opens again when it is shown; so it begins hidden.</summary>
    public bool IsKept { get; init => Active = !(field = value); }

    /// <summary>While it hangs: how far along its lower edge the tail points at its button, from 0 to 1; null for none.</summary>
    public float? TailAt { get; init; } = 0.75f;

    /// <summary>Stands it on the lower edge.</summary>
    public void Stand(float height) => Rest(Place.BottomWide(height / 2, height), false);

    /// <summary>Hangs it at a place of its own, above its button.</summary>
    public void Hang(Place place) => Rest(place, true);

    public void Close()
    {
        if (closing || !Active) return;
        closing = true;
        sheet.TakesTouches = false;
        Move(1, Ease.InQuad).Then(() =>
        {
            if (IsKept) Active = false;
            Gone.Raise();
            if (!IsKept) Destroy();
        });
    }

    protected override void OnShow()
    {
        closing = false;
        sheet.TakesTouches = true;
        Show(1);
        Move(0, Ease.OutQuad);
    }

    protected override void OnHide() => moving?.Stop();

    void ITakesBack.OnClickBack() => Close();

    void Rest(Place place, bool isHanging)
    {
        if (rest == place) return;
        rest = place;
        hangs = isHanging;
        Content.Place = isHanging ? Place.Fill() : Place.Column();
        sheet.Shape();
        Show(away);
    }

    Tween Move(float to, Func<float, float> ease)
    {
        moving?.Stop();
        return moving = Count(away, to, Time, Show, ease);
    }

    void Show(float away)
    {
        this.away = away;
        sheet.Place = rest with { Y = rest.Y - away * (hangs ? OffScreen : rest.Height + OffScreen) };
        sheet.Alpha = hangs ? 1 - away : 1;
        outside.Alpha = 1 - away;
    }

    /// <summary>The sheet itself, which can be pulled down.</summary>
    sealed class Sheet : Node
    {
        const float TailLength = 22;

        readonly Tray tray;
        readonly Box ground, handle;

        public Sheet(Tray tray) : base("Sheet")
        {
            this.tray = tray;
            Touchable = true;
            Add(ground = new Box("Ground") { Fill = Palette.Popup, Shadow = Palette.High, EdgeLight = Palette.BrightLight });
            Add(handle = new Box("Handle") { Fill = Palette.GhostLine.Fade(0.7f), Radius = 4, Place = Place.Top(0, -22, 88, 8) });
        }

        protected override SKRect Reach => base.Reach with { Bottom = Height + TailLength };

        public void Shape()
        {
            ground.Radius = tray.hangs ? 44 : 56;
            ground.Place = tray.hangs ? Place.Fill() : Place.Fill(-4, 0, -4, -60);
            handle.Active = !tray.hangs;
        }

        protected override void Draw(Painter painter)
        {
            if (!tray.hangs || tray.TailAt * Width is not { } at) return;
            using var path = new SKPathBuilder();
            path.AddPoly([new(at - 30, Height - 4), new(at, Height + TailLength), new(at + 30, Height - 4)], close: true);
            using var tail = path.Detach();
            painter.Shape(tail, Palette.PopoverBottom);
        }

        protected override void OnDrag(Touch touch)
        {
            if (!tray.hangs) tray.Show(Math.Max(0, -Pulled(touch).Y) / (Height + OffScreen));
        }

        protected override void OnRelease(Touch touch)
        {
            if (Pulled(touch).Y < -DragCloses) tray.Close();
            else OnCancel(touch);
        }

        protected override void OnCancel(Touch touch)
        {
            if (!tray.closing) tray.Move(0, Ease.OutQuad);
        }

        static Vector2 Pulled(Touch touch) => touch.Position - touch.Start;
    }
}
