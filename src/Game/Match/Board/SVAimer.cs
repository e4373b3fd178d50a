using SkiaSharp;

namespace Strivane.Game;

/// <summary>The aim: a ring and an arrow that grow with the pull, and above the wood the way that the striker will take.</summary>
public sealed class SVAimer : Node
{
    const float circleScaleFactor = 1.33f, FullLength = 3.9f, offset = 0.2f, _AimerLineSize = 3;

    // World units.
    const float ArrowStart = 0.53f, ShortestArrow = 0.81f, RingRadius = 0.747f;

    readonly BoardView board;
    readonly SKPaint rim = new() { IsAntialias = true, IsStroke = true, StrokeJoin = SKStrokeJoin.Round };
    float angle, pull;
    Vec2 spot;
    PowerUpType powerUp;

    internal SVAimer(BoardView board) : base("SVAimer")
    {
        this.board = board;
        Way = new AimWay(board);
    }

    /// <summary>The dotted way; it lies below the pucks.</summary>
    internal AimWay Way { get; }

    public bool IsShowing => pull > 0;

    /// <summary>How many dots the way has.</summary>
    public int Dots => Way.Dots;

    /// <summary>The power-up of this shot: some show more of the way.</summary>
    PowerUpType PowerUp => board.Power.Armed;

    /// <summary>
    /// Shows an aim by its angle, in degrees clockwise from the board's right, and its pull; a pull of 0 hides it. To be called in each
    /// frame: the striker may move while its aim rests, and a power-up may come.
    /// </summary>
    public void Show(float angle, float pull)
    {
        if (pull == 0 && !IsShowing) return;
        var spot = board.Engine.turnHandler.currentStriker.ipos;
        if ((angle, pull, spot, PowerUp) == (this.angle, this.pull, this.spot, powerUp)) return;
        this.angle = angle;
        this.pull = pull;
        this.spot = spot;
        powerUp = PowerUp;
        Redraw();
        if (IsShowing) Way.Show(Direction, Tip, _AimerLineSize * GameManager.Instance.AimLengthFactor, ShowsAll);
        else Way.Hide();
    }

    protected override SKRect Reach
    {
        get
        {
            var middle = Striker;
            var reach = (Math.Max(Tip, 1.2f * RingRadius) + 0.3f) * board.Unit;
            return new(middle.X - reach, middle.Y - reach, middle.X + reach, middle.Y + reach);
        }
    }

    float Length => circleScaleFactor * pull;
    float Power => Length / FullLength;
    Vec2 Direction => AngleOf(angle);
    SKPoint Striker => board.ToDrawing(board.Engine.turnHandler.currentStriker.ipos);

    /// <summary>From the striker's centre to the arrow's tip.</summary>
    public float Tip
    {
        get
        {
            var hub = GameManager.Instance;
            var growth = hub.strikerPhysics.ArrowHeadPosMultiplier;
            if (PowerUp == PowerUpType.GOD_FINGER)
                growth = hub.dataManager.appJSONData.settings.GetGodFingerAimLength() * hub.strikerPhysics.GodArrowHeadPosMultiplier;
            return ShortestArrow + Length * growth;
        }
    }

    bool ShowsAll
    {
        get
        {
            var hub = GameManager.Instance;
            var scene = board.Engine.settings.scene;
            return scene == SceneState.TUTORIAL
                || (scene is SceneState.COMPUTER or SceneState.SANDBOX && (PowerUp == PowerUpType.ASSISTANCE || hub.IsTrajectoryEnabled))
                || (PowerUp == PowerUpType.LASER_LINE && (scene == SceneState.CHALLENGE || hub._isVipLobby == 1));
        }
    }

    protected override void Draw(Painter painter)
    {
        if (!IsShowing) return;
        var middle = Striker;
        var unit = board.Unit;
        var radius = RingRadius * (Power + offset) * unit;
        painter.Disc(middle, radius, BoardInk.Ring);
        painter.Ring(middle, radius, 3, BoardInk.RingRim);

        using var arrow = Arrow(ArrowStart * unit, Tip * unit);
        var view = board.ToView(Direction);
        var turn = MathF.Atan2(view.X, view.Y) * (180 / MathF.PI);
        painter.Canvas.Translate(middle.X + 2, middle.Y + 5);
        painter.Canvas.RotateDegrees(turn);
        painter.Shape(arrow, BoardInk.ArrowShade);
        painter.Canvas.RotateDegrees(-turn);
        painter.Canvas.Translate(-2, -5);
        painter.Canvas.RotateDegrees(turn);
        painter.Shape(arrow, BoardInk.Arrow(Power));
        rim.Color = BoardInk.Ivory.Fade(painter.Alpha);
        rim.StrokeWidth = 3;
        painter.Canvas.DrawPath(arrow, rim);
    }

    protected override void OnDestroy() => rim.Dispose();

    static Vec2 AngleOf(float angle)
    {
        var (sin, cos) = MathF.SinCos(-angle * (MathF.PI / 180));
        return new(cos, sin);
    }

    /// <summary>An arrow that points up, from so far above the origin to its tip.</summary>
    static SKPath Arrow(float start, float tip)
    {
        var neck = -tip + 42;
        using var path = new SKPathBuilder();
        path.MoveTo(-8, -start);
        path.LineTo(-11, neck);
        path.QuadTo(-20, neck - 2, -30, neck + 4);
        path.LineTo(0, -tip);
        path.LineTo(30, neck + 4);
        path.QuadTo(20, neck - 2, 11, neck);
        path.LineTo(8, -start);
        path.QuadTo(0, -start + 4, -8, -start);
        path.Close();
        return path.Detach();
    }
}
