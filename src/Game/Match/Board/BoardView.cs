using System.Numerics;
using SkiaSharp;

namespace Strivane.Game;

/// <summary>
/// The board on the screen: its pieces, the aim, and the hand that pulls the striker. The owner of the match moves it with
/// <see cref="Match.Update"/>; the view follows.
/// </summary>
public sealed class BoardView : Node
{
    /// <summary>Side of the picture on the reference screen.</summary>
    public const float Side = 1040;

    const float UnitOfPicture = 0.08305f, ShineInterval = 5, AsleepStriker = 0.55f;
    const int OtherSeatsTrail = 1000; // an id that the shop hasn't

    readonly Match? match;
    readonly PieceView[] pieces;
    readonly PieceView striker;
    readonly StrikerReturn strikerReturn;
    bool couldPlace;

    /// <summary>The board of a match, seen from the own seat: its turns switch aim, placement, shine and trail.</summary>
    public BoardView(Match match, BoardLook? look = null) : this(match.Engine, look)
    {
        this.match = match;
        Engine.cameraManager.SetCameraRotation(AngleOf(match.OwnSeat));
        Aim.Shoot = velocity => match.Shoot(velocity);
#if DEBUG
        // Physics that only one device has would tear a match on a server apart.
        if (match.Settings.scene != SceneState.OMP) Add(new TuningButton(this));
#endif
        if (match.Phase != MatchPhase.Formation || match.Settings.scene == SceneState.TUTORIALMATCH) return;
        var dial = Insert(Turning.Index + 1, new PuckFormationRotateHandler(this, match.TurnFormation, match.FixFormation));
        Add(dial.Hints);
        Formation = dial;
    }

    /// <summary>A board without an <see cref="Match"/>: its mode switches aim, placement, shine and trail itself.</summary>
    public BoardView(Engine engine, BoardLook? look = null) : base("Board")
    {
        Engine = engine;
        Look = look ?? new();
        engine.log = App.Current.Log.Info;
        engine.logError = App.Current.Log.Error;
        Place = Place.At(0, 0, Side, Side);
        Wood = Add(new Image("Wood") { Picture = Look.Board });
        Turning = Add(new BoardTurning(this));
        Aimer = new(this);
        Aim = new(this);
        HighLighter = new(this);
        Trail = new(this);
        Shine = new(this, ShineInterval);
        pieces = [.. engine.entityManager.listEntity.OfType<Piece>().Select(body => new PieceView(this, body, PictureOf(body)))];
        striker = pieces.Single(piece => piece.Body is Striker);

        // From the wood upwards.
        Add(Aimer.Way);
        Add(Trail);
        Add(Pockets = new BoardPockets(this));
        var shadows = Add(new Node("Shadows"));
        var pucks = Add(new Node("Pucks"));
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
        Add(Power = new BoardPower(this));
        Add(new BoardSounds(engine));
    }

    public Engine Engine { get; }
    public BoardLook Look { get; }
    public Image Wood { get; }
    public BoardTurning Turning { get; }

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
    public BoardPower Power { get; }

    /// <summary>Turns the starting formation; null where it is fixed.</summary>
    public PuckFormationRotateHandler? Formation { get; }

    /// <summary>
    /// Ends the turning of the formation, and then disappears; the scene puts it where it wants it. Null where the formation is fixed.
    /// </summary>
    public PrimaryButton? Ready => Formation?.Ready;

    /// <summary>The seat from which the board is seen.</summary>
    public int OwnSeat => match?.OwnSeat ?? 0;

    /// <summary>The own striker is pale while it has the turn but may not be shot.</summary>
    public bool IsStrikerAsleep { get; set; }

    public IReadOnlyList<PieceView> Pieces => pieces;
    internal PieceView StrikerView => striker;

    /// <summary>A world unit in units of the canvas.</summary>
    public float Unit => Width * UnitOfPicture;

    /// <summary>The same where the canvas shows the board on a larger scale.</summary>
    public float UnitOnCanvas => Vector2.Distance(ToCanvas(new(Unit, 0)), ToCanvas(default));

    /// <summary>Degrees by which the world is turned on the screen, anticlockwise.</summary>
    public float Angle => Engine.cameraManager.angleY + Turning.Angle;

    /// <summary>The angle that brings a seat's baseline to the bottom.</summary>
    public float AngleOf(int seat) => Engine.GetStrikerEntryPos(seat) switch
    {
        { x: < 0 } => 90,
        { y: > 0 } => 180,
        { x: > 0 } => 270,
        _ => 0,
    };

    /// <summary>Where a seat's baseline lies on the screen; while the board turns, where it will come to lie.</summary>
    public Edge EdgeOf(int seat)
    {
        var degrees = Engine.cameraManager.angleY + Turning.Goal - AngleOf(seat);
        var quarters = (int)MathF.Round(degrees / 90) % 4;
        return ((quarters + 4) % 4) switch
        {
            0 => Edge.Bottom,
            1 => Edge.Right,
            2 => Edge.Top,
            _ => Edge.Left,
        };
    }

    public PieceView ViewOf(Entity body) => Array.Find(pieces, piece => piece.Body == body)!;

    /// <summary>Where a piece, or a pocket, is on the canvas.</summary>
    public Vector2 GetCanvasPosition(Entity body) => ToCanvas(ToView(body.drawn));

    /// <summary>From a point of the world to one counted from this node's centre.</summary>
    public Vector2 ToView(Vec2 point) => Turned(new Vector2(point.x, point.y) * Unit, Angle);

    /// <summary>From a point on the canvas to one of the world.</summary>
    public Vec2 ToWorld(Vector2 canvas)
    {
        var point = Turned(ToLocal(canvas) / Unit, -Angle);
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
        if (Turning.Askew != 0) return;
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
        var returns = match?.Phase == MatchPhase.TurnChange && strikerReturn.HasWay;
        if (returns) strikerReturn.Step(time);
        else strikerReturn.End();
        foreach (var piece in pieces)
            if (piece != striker || !returns) piece.Follow(time);
        if (IsStrikerAsleep || match?.Phase == MatchPhase.Formation) striker.Alpha = AsleepStriker;
        if (match?.Phase != MatchPhase.Formation && Formation is { Active: true }) Formation.Finish();
        FollowHand();
        HighLighter.Follow(Engine.turnHandler.currentStriker.ipos);
        if (match?.OthersAim is { } aim) Aimer.Show(aim.Angle, aim.Length);
        else if (Aim.Active) Aimer.Show(Aim.GetAimDir(), Aim.MayBeClick ? 0 : Aim.GetAimLength());
    }

    /// <summary>The hand comes and goes as the match allows it, also within a turn.</summary>
    void FollowHand()
    {
        if (match == null) return;
        if (match.CanShoot) Aim.Locks.Release(this);
        else Aim.Locks.Hold(this);
        if (match.CanPlace == couldPlace) return;
        couldPlace = match.CanPlace;
        if (couldPlace) Aim.Activate();
        else Aim.Deactivate();
    }

    int TrailOf(int seat)
    {
        if (Look.Trails != null) return Look.Trails[seat];
        return seat == OwnSeat ? GameManager.Instance.dataManager.PlayerProfileData.trail : OtherSeatsTrail;
    }

    void OnTurnBegan(TurnChange change)
    {
        EndAiming();
        Power.Disarm(); // a turn may end without its shot
        Trail.Hide();
        strikerReturn.Play(change);
        striker.Picture = Look.Striker(change.Shooter);
        Trail.SetColor(TrailOf(change.Shooter));
        Aim.SetShadowRotation(Look.IsUpright ? Angle : AngleOf(change.Seat));
        HighLighter.SetAngle(AngleOf(change.Seat));
    }

    void OnAimingBegan(int seat)
    {
        var isBlackWhite = match!.Settings.isBlackWhite;
        var color = match.Settings.GetPlayerCoinTypeOnIndex(seat);
        FollowHand();
        // What shines is a hint for the shooter, and a player elsewhere doesn't see this board.
        if (match is LockstepMatch { IsOwnTurn: false }) return;
        Shine.SetupCoins(isBlackWhite, color);
        Shine.StartShining();
        MarkQueen(seat, isBlackWhite);
    }

    /// <summary>She glows when she must be taken now; in black and white she shines only then.</summary>
    void MarkQueen(int seat, bool isBlackWhite)
    {
        var queen = Array.Find(pieces, piece => piece.Body.tag == CarromItemTag.Q);
        if (queen == null) return;
        queen.Glows = Engine.IsQueenDue(seat);
        Shine.SetShine(queen.Body, queen.Glows || !isBlackWhite);
    }

    void OnStrikerTriggered(Striker body)
    {
        EndAiming();
        Trail.Show();
    }

    void EndAiming()
    {
        couldPlace = false;
        Aim.Deactivate();
        Aimer.Show(0, 0);
        Shine.StopShining();
        foreach (var piece in pieces) piece.Glows = false;
    }

    void OnPocketed(Pocket pocket, Entity body) => Pockets.Play(pocket);

    void OnEnded(MatchResult result)
    {
        EndAiming();
        Trail.Hide();
    }

    string PictureOf(Entity body) => body is Striker ? Look.Striker(Engine.turnHandler.currentTurn) : Look.Of(body.tag);

    static Vector2 Turned(Vector2 point, float degrees) =>
        degrees == 0 ? point : Vector2.Transform(point, Matrix3x2.CreateRotation(degrees * (MathF.PI / 180)));
}
