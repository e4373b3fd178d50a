using Material.Icons;
using SkiaSharp;

namespace Strivane.Game;

/// <summary>
/// Before the break: a dial round the pucks, with which a finger anywhere turns the formation. The first finger that is lifted ends it.
/// </summary>
public sealed class PuckFormationRotateHandler : Node
{
    const float Outer = 185.3f, Inner = 130.8f, Swing = 9, SwingTime = 2.6f, FadeTime = 0.25f;

    readonly BoardView board;
    readonly Action<float> turn;
    readonly Action leave;
    readonly Node hints;
    readonly Arrows arrows;
    Touch? held;
    int start, turned;
    float time;
    bool isOver;

    /// <param name="turn">Turns the formation so many degrees anticlockwise from how it was laid.</param>
    /// <param name="leave">Leaves it as it is.</param>
    internal PuckFormationRotateHandler(BoardView board, Action<float> turn, Action leave) : base("BoardArrow")
    {
        this.board = board;
        this.turn = turn;
        this.leave = leave;
        Add(arrows = new Arrows());
        hints = new Node("Hints");
        hints.Add(new Image("Hand") { Picture = "hand", Place = Place.At(40, -202, 200, 200) });
        hints.Add(new SpeechBubble("_Turn the pucks", Tail.Down, 0.5f)).Place = Place.At(0, 258, 294, 92);
        Ready.Clicked.Add(this, leave);
    }

    /// <summary>The formation stands: the arrow hints can go.</summary>
    public Signal arrowHide { get; } = new();

    /// <summary>Tells the player that he must end the turning. A tap on it does so, as any lifted finger does.</summary>
    internal PrimaryButton Ready { get; } = new("btnReady", "_Ready") { Sign = MaterialIconKind.Check };

    /// <summary>The hand and the words; they lie above the pucks.</summary>
    internal Node Hints => hints;

    protected override void OnFrame(float frameTime)
    {
        if (isOver) return;
        time += frameTime;
        if (hints.Active) arrows.Rotation = Swing * MathF.Sin(time * (2 * MathF.PI / SwingTime));
        if (held == null && Grip() is { } touch)
        {
            held = touch;
            start = AngleOf(touch) - turned;
            hints.Active = arrows.Active = false;
        }
        if (held == null) return;
        turned = AngleOf(held) - start;
        turn(turned);
        if (held.Phase == TouchPhase.Ended) leave();
        if (held is { Phase: TouchPhase.Cancelled }) held = null;
    }

    protected override void OnShow() => App.Input.Steps.Player = this;

    /// <summary>At the lower side, where the hand is, left means clockwise.</summary>
    protected override bool OnStep(Key key, bool shift)
    {
        const int step = 5;
        if (isOver || held != null || key is not (Key.Left or Key.Right)) return false;
        hints.Active = arrows.Active = false;
        turned += key == Key.Left ? -step : step;
        turn(turned);
        return true;
    }

    Touch? Grip()
    {
        foreach (var touch in App.Input.Touches)
            if (touch.Phase == TouchPhase.Began && touch.Node == null) return touch;
        return null;
    }

    /// <summary>The break begins: the dial goes.</summary>
    internal void Finish()
    {
        if (isOver) return;
        isOver = true;
        hints.Active = false;
        arrowHide.Raise();
        Ready.TakesTouches = false;
        Ready.FadeTo(0, FadeTime).Then(Ready.Destroy);
        FadeTo(0, FadeTime).Then(Destroy);
    }

    /// <summary>Where the finger is round the board's centre, in whole degrees anticlockwise.</summary>
    int AngleOf(Touch touch)
    {
        var at = board.ToWorld(touch.Position);
        return (int)MathF.Round(MathF.Atan2(at.y, at.x) * (180 / MathF.PI));
    }

    protected override void Draw(Painter painter)
    {
        var middle = new SKPoint(Width / 2, Height / 2);
        var surface = BoardMeasures.InnerSide / 2 * board.Unit;
        painter.Box(new(middle.X - surface, middle.Y - surface, middle.X + surface, middle.Y + surface), 6, BoardInk.Dusk);
        painter.Ring(middle, Outer - 1, Outer - Inner - 2, BoardInk.Dial);
        painter.Ring(middle, Outer, 2.5f, BoardInk.DialRim);
        painter.Ring(middle, Inner + 2.5f, 2.5f, BoardInk.DialRim);
    }

    /// <summary>Two bent arrows on the dial.</summary>
    sealed class Arrows : Node
    {
        static readonly SKPath shape = SKPath.ParseSvgPathData(
            "M-45.25 148.02A152.58 152.58 0 0 1 -148.05 -36.91L-134.81 -29.89L-139.58 -74.21"
            + "L-173.86 -38.54L-158.72 -39.57A163.58 163.58 0 0 0 -47.18 154.33z"
            + "M45.25 148.02A152.58 152.58 0 0 0 148.05 -36.91L134.81 -29.89L139.58 -74.21"
            + "L173.86 -38.54L158.72 -39.57A163.58 163.58 0 0 1 47.18 154.33z")!;

        readonly SKPaint line = new() { IsAntialias = true, IsStroke = true, StrokeJoin = SKStrokeJoin.Round };

        public Arrows() : base("ArrowObject") => Place = Place.At(0, 0, 380, 380);

        protected override void Draw(Painter painter)
        {
            painter.Canvas.Translate(Width / 2 + 2, Height / 2 + 5);
            painter.Shape(shape, BoardInk.HintShade);
            Stroke(painter, BoardInk.HintShade, 9);
            painter.Canvas.Translate(-2, -5);
            painter.Shape(shape, Palette.Ivory);
            Stroke(painter, Palette.Ivory, 7);
        }

        protected override void OnDestroy() => line.Dispose();

        void Stroke(Painter painter, Fill fill, float width)
        {
            line.Color = fill.Color.Fade(painter.Alpha);
            line.StrokeWidth = width;
            painter.Canvas.DrawPath(shape, line);
        }
    }
}
