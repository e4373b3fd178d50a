using System.Numerics;
using SkiaSharp;

namespace Strivane.Game;

/// <summary>
/// Pictures of a formation in a dial, with a knob and the green dot that it shall reach. A finger anywhere on the board turns them.
/// </summary>
public sealed class LessonDial : Node
{
    public const int Quarter = 90;
    public const float BackTime = 0.3f;
    const float Radius = 280, Band = 64, Start = -45, Knob = 30;

    static readonly SKPath arrowHead = SKPath.ParseSvgPathData("M14 0L-30 -26V26z")!;

    readonly BoardView board;
    readonly (Vec2 Spot, PuckPicture Picture)[] pucks;
    Tween? returning;
    float angle;
    int tempCoinGroupAngle;

    public LessonDial(BoardView board, IEnumerable<GameResourcesData>? formation = null) : base("CoinGroup")
    {
        this.board = board;
        Touchable = true;
        var laid = formation ?? Formations.NinePuck;
        pucks = [.. laid.Select(puck => (new Vec2(puck.x, puck.z), Add(new PuckPicture(board.Look.Of(puck.tag)))))];
        Show(0);
    }

    public Signal Taken { get; } = new();
    public Signal LetGo { get; } = new();

    /// <summary>Whole degrees clockwise, from 0 to 359.</summary>
    public Signal<int> Turned { get; } = new();

    /// <summary>Where the knob is after a turn, from the board's middle.</summary>
    public static Vector2 KnobAt(float degrees) => Clockwise(new(Radius, 0), degrees - Start);

    /// <summary>The knob snaps onto the dot, and all of it goes.</summary>
    public void Leave()
    {
        Touchable = false;
        Show(Quarter);
        FadeTo(0, 0.3f, delay: 0.1f).Then(Destroy);
    }

    protected override bool IsStop => false;

    protected override Cursor Cursor
    {
        get
        {
            const float near = 60;
            if (App.Input.Pointer.At is not { } at) return Cursor.Arrow;
            return Vector2.Distance(ToLocal(at), KnobAt(angle)) <= near ? Cursor.Hand : Cursor.Arrow;
        }
    }

    protected override Contour Contour
    {
        get
        {
            var knob = Drawn(KnobAt(angle));
            return new(new(knob.X - Knob, knob.Y - Knob, knob.X + Knob, knob.Y + Knob), Knob);
        }
    }

    protected override void OnShow() => App.Input.Steps.Player = this;

    /// <summary>At the lower side, where the knob is, left means clockwise.</summary>
    protected override bool OnStep(Key key, bool shift)
    {
        const int step = 5;
        if (!Touchable || key is not (Key.Left or Key.Right)) return false;
        returning?.Stop();
        Taken.Raise();
        TurnTo((int)MathF.Round(angle) + (key == Key.Left ? step : -step));
        return true;
    }

    protected override void OnPress(Touch touch)
    {
        returning?.Stop();
        tempCoinGroupAngle = AngleOf(touch);
        Taken.Raise();
    }

    protected override void OnDrag(Touch touch)
    {
        if (Touchable) TurnTo(AngleOf(touch) - tempCoinGroupAngle);
    }

    void TurnTo(int degrees)
    {
        var turned = (degrees + 720) % 360;
        Show(MathF.IEEERemainder(turned, 360));
        Turned.Raise(turned);
    }

    protected override void OnRelease(Touch touch) => OnCancel(touch);

    protected override void OnCancel(Touch touch)
    {
        if (!Touchable) return;
        returning = Count(angle, 0, BackTime, Show, Ease.OutQuad);
        LetGo.Raise();
    }

    protected override void Draw(Painter painter)
    {
        var middle = Drawn(default);
        painter.Ring(middle, Radius + Band / 2, Band, BoardInk.Dial);
        painter.Ring(middle, Radius + Band / 2, 2.5f, BoardInk.DialRim);
        painter.Ring(middle, Radius - Band / 2, 2.5f, BoardInk.DialRim);
        DrawArrow(painter, middle);
        for (var part = 0.45f; part < 0.9f; part += 0.07f) painter.Disc(Drawn(KnobAt(angle) * part), 4.5f, BoardInk.Dot);
        painter.Disc(Drawn(KnobAt(Quarter)), 44, Palette.Ivory);
        painter.Disc(Drawn(KnobAt(Quarter)), 38, BoardInk.Goal);
        painter.Disc(Drawn(KnobAt(angle) - new Vector2(-2, 5)), 32, BoardInk.HintShade);
        painter.Disc(Drawn(KnobAt(angle)), Knob, Palette.Ivory);
    }

    void DrawArrow(Painter painter, SKPoint middle)
    {
        const float from = 15, tip = 73;
        var around = SKRect.Create(middle.X - Radius - 7, middle.Y - Radius - 7, 2 * Radius + 14, 2 * Radius + 14);
        painter.Arc(around, 14, 90 - Start + from, tip - from - 4, Palette.Ivory);
        painter.Canvas.Save();
        painter.Canvas.Translate(Drawn(KnobAt(tip)));
        painter.Canvas.RotateDegrees(86 - Start + tip);
        painter.Shape(arrowHead, Palette.Ivory);
        painter.Canvas.Restore();
    }

    void Show(float degrees)
    {
        var size = 2 * BoardMeasures.PuckRadius * board.Unit;
        foreach (var (spot, picture) in pucks)
        {
            var at = Clockwise(board.ToView(spot), degrees);
            picture.Place = Place.At(at.X, at.Y, size, size);
        }
        Change(ref angle, degrees);
    }

    int AngleOf(Touch touch)
    {
        var at = ToLocal(touch.Position);
        return (int)MathF.Round(-float.RadiansToDegrees(MathF.Atan2(at.Y, at.X)));
    }

    SKPoint Drawn(Vector2 point) => new(Width / 2 + point.X, Height / 2 - point.Y);

    static Vector2 Clockwise(Vector2 point, float degrees) =>
        Vector2.Transform(point, Matrix3x2.CreateRotation(-float.DegreesToRadians(degrees)));
}
