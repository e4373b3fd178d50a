using System.Numerics;
using SkiaSharp;

namespace Strivane.Game;

/// <summary>
/// The board on the screen: its pieces, the aim, and the hand that pulls the striker. The owner of the match moves it with
/// <see cref="OfflineMatch.Update"/>; the view follows.
/// </summary>
public sealed class BoardView : Node
{
    /// <summary>Side of the picture on the reference screen.</summary>
    public const float Side = 1040;

    const float UnitOfPicture = 0.08305f, ShineInterval = 5, AsleepStriker = 0.55f;
    const int OtherSeatsTrail = 1000; // an id that the shop hasn't

    readonly OfflineMatch? match;
    readonly PieceView[] pieces;
    readonly PieceView striker;
    readonly StrikerReturn strikerReturn;
    PullHint? pullHint;

    /// <summary>The board of a match on this device: its turns switch aim, placement, shine and trail.</summary>
    public BoardView(OfflineMatch match, BoardLook? look = null) : this(match.Engine, look)
    {
        this.match = match;
        Aim.Shoot = velocity => match.Shoot(velocity);
        if (match.Phase != MatchPhase.Formation) return;
        var dial = Insert(Wood.Index + 1, new PuckFormationRotateHandler(this, match.TurnFormation, match.FixFormation));
        Add(dial.Hints);
        Formation = dial;
    }

    /// <summary>Any other board: its mode switches all that by itself.</summary>
    public BoardView(Engine engine, BoardLook? look = null) : base("Board")
    {
        (Engine, Look) = (engine, look ?? new());
        Place = Place.At(0, 0, Side, Side);
        Wood = Add(new Image("Wood") { Picture = Look.Board });
        (Aimer, Aim, HighLighter, Trail, Shine) = (new(this), new(this), new(this), new(this), new(this, ShineInterval));
        pieces = [.. engine.entityManager.listEntity.OfType<Piece>().Select(body => new PieceView(this, body, PictureOf(body)))];
        striker = pieces.Single(piece => piece.Body is Striker);

        // From the wood upwards.
        Add(Aimer.Way);
        Add(Trail);
        Add(Pockets = new BoardPockets(this));
        var (shadows, pucks) = (Add(new Node("Shadows")), Add(new Node("Pucks")));
        foreach (var piece in pieces)
        {
            if (piece == striker) continue;
            shadows.Add(piece.Shadow);
            pucks.Add(piece);
        }
        Add(HighLighter);
        Add(Aimer);
        Add(strikerReturn = new StrikerReturn(this, striker));
        Add(striker.Shadow);
        Add(striker);
        Add(Aim);
        Add(Placement = new StrikerPositionerHandler(this));
        Add(Shine);
        Add(new BoardSounds(engine));
    }

    public Engine Engine { get; }
    public BoardLook Look { get; }
    public Image Wood { get; }

    /// <summary>The hand that pulls the striker.</summary>
    public StrikerPowerHandler Aim { get; }

    /// <summary>What the aim looks like.</summary>
    public SVAimer Aimer { get; }

    /// <summary>The sliders that move the striker along its baseline; the scene puts them where it wants them.</summary>
    public StrikerPositionerHandler Placement { get; }

    public StrikerHighLighter HighLighter { get; }
    public StrikerTrailHandler Trail { get; }
    public BoardPockets Pockets { get; }
    public CoinShineHandler Shine { get; }

    /// <summary>Turns the starting formation; null where it is fixed.</summary>
    public PuckFormationRotateHandler? Formation { get; }

    public IReadOnlyList<PieceView> Pieces => pieces;

    /// <summary>A world unit in units of the canvas.</summary>
    public float Unit => Width * UnitOfPicture;

    public PieceView ViewOf(Entity body) => Array.Find(pieces, piece => piece.Body == body)!;

    /// <summary>Where a piece, or a pocket, is on the canvas.</summary>
    public Vector2 GetCanvasPosition(Entity body) => ToCanvas(ToView(body.drawn));

    /// <summary>From a point of the world to one counted from this node's centre.</summary>
    public Vector2 ToView(Vec2 point) => Turned(new Vector2(point.x, point.y) * Unit, Engine.cameraManager.angleY);

    /// <summary>From a point on the canvas to one of the world.</summary>
    public Vec2 ToWorld(Vector2 canvas)
    {
        var point = Turned(ToLocal(canvas) / Unit, -Engine.cameraManager.angleY);
        return new(point.X, point.Y);
    }

    /// <summary>From a point of the world to one for drawing: from the upper left corner, y down.</summary>
    internal SKPoint ToDrawing(Vec2 point)
    {
        var view = ToView(point);
        return new(Width / 2 + view.X, Height / 2 - view.Y);
    }

    protected override SKRect Reach => new(-210, -145, Width + 120, Height + 140);

    protected override void Draw(Painter painter)
    {
        painter.Box(SKRect.Create(Width / 2 - 681, Height / 2 - 662.5f, 1279, 1321), 661, BoardInk.Lamp);
        painter.Shadow(SKRect.Inflate(new(0, 0, Width, Height), -6, -6), 60, BoardInk.BoardShadow);
    }

    protected override void OnWake()
    {
        if (match == null) return;
        match.TurnBegan += OnTurnBegan;
        match.AimingBegan += OnAimingBegan;
        match.Ended += OnEnded;
        Engine.eventData.onStrikerTriggered += OnStrikerTriggered;
        Engine.eventData.onPocketed += OnPocketed;
        if (Formation != null && App.Settings.GetInt(Constant.prefasWinCounter) == 0) Add(pullHint = new PullHint(this));
    }

    protected override void OnDestroy()
    {
        if (match == null) return;
        match.TurnBegan -= OnTurnBegan;
        match.AimingBegan -= OnAimingBegan;
        match.Ended -= OnEnded;
        Engine.eventData.onStrikerTriggered -= OnStrikerTriggered;
        Engine.eventData.onPocketed -= OnPocketed;
    }

    protected override void OnShow()
    {
        foreach (var piece in pieces) piece.Follow(0);
    }

    protected override void OnFrame(float time)
    {
        // Before the break the striker has no way to go.
        var returns = match is { Phase: MatchPhase.TurnChange, totalStrikeCount: > 1 };
        if (returns) strikerReturn.Step(time);
        else strikerReturn.End();
        foreach (var piece in pieces)
            if (piece != striker || !returns) piece.Follow(time);
        if (match?.Phase == MatchPhase.Formation) striker.Alpha = AsleepStriker;
        else if (Formation is { Active: true }) Formation.Finish();
        if (match != null) Aim.isScreenStateRunning = match.CanShoot;
        HighLighter.Follow(Engine.turnHandler.currentStriker.ipos);
        if (match is { Phase: MatchPhase.Aiming, Computer: { } computer }) Aimer.Show(computer.AimDir, computer.AimLength);
        else Aimer.Show(Aim.GetAimDir(), Aim.GetAimLength());
    }

    void OnTurnBegan(TurnChange change)
    {
        EndAiming();
        Trail.Hide();
        strikerReturn.Play(change);
        striker.Picture = Look.Striker(change.Seat);
        Trail.SetColor(change.Seat == 0 ? GameManager.Instance.dataManager.PlayerProfileData.trail : OtherSeatsTrail);
    }

    void OnAimingBegan(int seat)
    {
        var (isBlackWhite, color) = (match!.Settings.isBlackWhite, match.Settings.GetPlayerCoinTypeOnIndex(seat));
        Shine.SetupCoins(isBlackWhite, color);
        Shine.StartShining();
        MarkQueen(isBlackWhite);
        if (match.CanPlace) Aim.Activate();
    }

    /// <summary>She glows when she must be taken now; in black and white she shines only then.</summary>
    void MarkQueen(bool isBlackWhite)
    {
        if (Array.Find(pieces, piece => piece.Body.tag == CarromItemTag.Q) is not { } queen) return;
        queen.Glows = match!.IsQueenDue;
        queen.Shines = queen.Glows || !isBlackWhite;
    }

    void OnStrikerTriggered(Striker body)
    {
        EndAiming();
        Trail.Show();
        if (match?.Computer == null) pullHint?.Destroy();
    }

    void EndAiming()
    {
        Aim.Deactivate();
        Shine.StopShining();
        foreach (var piece in pieces) piece.Glows = false;
    }

    void OnPocketed(Pocket pocket, Entity body) => Pockets.Play(pocket);

    void OnEnded(OfflineMatchResult result)
    {
        EndAiming();
        Trail.Hide();
    }

    string PictureOf(Entity body) => body is Striker ? Look.Striker(Engine.turnHandler.currentTurn) : Look.Of(body.tag);

    static Vector2 Turned(Vector2 point, float degrees) =>
        degrees == 0 ? point : Vector2.Transform(point, Matrix3x2.CreateRotation(degrees * (MathF.PI / 180)));
}
