using System.Numerics;

namespace Strivane.Game;

/// <summary>
/// The board on the screen: its pieces, the aim, and the hand that pulls the striker. The owner of the match moves it with
/// <see cref="OfflineMatch.Update"/>; the view follows.
/// </summary>
public sealed class BoardView : Node
{
    /// <summary>Side of the picture on the reference screen.</summary>
    public const float Side = 1040;

    const float UnitOfPicture = 0.08305f;

    readonly OfflineMatch? match;
    readonly PieceView[] pieces;
    readonly PieceView striker;

    /// <summary>The board of a match on this device; its turns switch aim and placement on and off.</summary>
    public BoardView(OfflineMatch match, BoardLook? look = null) : this(match.Engine, look)
    {
        this.match = match;
        Aim.Shoot = velocity => match.Shoot(velocity);
    }

    /// <summary>Any other board: its mode calls <see cref="StrikerPowerHandler.Activate"/> and <see cref="StrikerPowerHandler.Deactivate"/>.</summary>
    public BoardView(Engine engine, BoardLook? look = null) : base("Board")
    {
        (Engine, Look) = (engine, look ?? new());
        Place = Place.At(0, 0, Side, Side);
        Add(new Image("Wood") { Picture = Look.Board });
        var shadows = Add(new Node("Shadows"));
        var bodies = Add(new Node("Pieces"));
        pieces = [.. engine.entityManager.listEntity.Where(body => body is Coin or Striker).Select(body => new PieceView(this, body, PictureOf(body)))];
        foreach (var piece in pieces)
        {
            shadows.Add(piece.Shadow);
            bodies.Add(piece);
        }
        striker = pieces.Single(piece => piece.Body is Striker);
        Add(Aim = new StrikerPowerHandler(this));
        Placement = Add(new StrikerPositionerHandler(this));
    }

    public Engine Engine { get; }
    public BoardLook Look { get; }

    /// <summary>The hand that pulls the striker.</summary>
    public StrikerPowerHandler Aim { get; }

    /// <summary>The sliders that move the striker along its baseline; the scene puts them where it wants them.</summary>
    public StrikerPositionerHandler Placement { get; }

    /// <summary>A world unit in units of the canvas.</summary>
    public float Unit => Width * UnitOfPicture;

    public IReadOnlyList<PieceView> Pieces => pieces;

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

    protected override void OnWake()
    {
        if (match == null) return;
        match.TurnBegan += OnTurnBegan;
        match.AimingBegan += OnAimingBegan;
        match.Ended += OnEnded;
    }

    protected override void OnDestroy()
    {
        if (match == null) return;
        match.TurnBegan -= OnTurnBegan;
        match.AimingBegan -= OnAimingBegan;
        match.Ended -= OnEnded;
    }

    protected override void OnFrame(float time)
    {
        if (match != null) Aim.isScreenStateRunning = match.CanShoot;
        foreach (var piece in pieces) piece.Follow(time);
    }

    void OnTurnBegan(TurnChange change)
    {
        Aim.Deactivate();
        striker.Picture = Look.Striker(change.Seat);
    }

    void OnAimingBegan(int seat)
    {
        if (match!.CanPlace) Aim.Activate();
    }

    void OnEnded(OfflineMatchResult result) => Aim.Deactivate();

    Picture PictureOf(Entity body) => body is Striker ? Look.Striker(Engine.turnHandler.currentTurn) : Look.Of(body.tag);

    static Vector2 Turned(Vector2 point, float degrees) =>
        degrees == 0 ? point : Vector2.Transform(point, Matrix3x2.CreateRotation(degrees * (MathF.PI / 180)));
}
