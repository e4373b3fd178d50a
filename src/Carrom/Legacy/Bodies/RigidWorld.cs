using System.Numerics;

namespace Strivane.Carrom.Legacy;

/// <summary>
/// The older board as rigid bodies: pieces between four cushions, with nets and corner triggers, moved in steps of 0.02 s.
/// </summary>
public sealed partial class RigidWorld
{
    public const float StepTime = 0.02f;

    // Without some friction a shot would never end.
    const float LeastFriction = 0.02f, Gravity = 9.81f;

    // Only a piece that was put there gets as far as the border or the carpet.
    const float BorderDistance = 6, CarpetDistance = 8, CarpetDepth = -2;

    readonly List<RigidBody> pieces = [];
    readonly RigidBody[] nets, corners;
    readonly PhysicsContainer physics;
    readonly Solver solver;
    List<(RigidBody Trigger, RigidBody Piece)> inside = [], wasInside = [];
    float unspent;

    public RigidWorld(PhysicsContainer physics)
    {
        this.physics = physics;
        matStriker.Take(physics.striker);
        matCoin.Take(physics.coin);
        matBoard.Take(physics.innerBoard);
        matOuterBoard.Take(physics.outerBoard);
        nets = [.. Formations.Pockets.Select(CreateNet)];
        corners = [.. Formations.Pockets.Select(CreateCorner)];
        Border = Trigger("Border", "", BodyLayers.None, 0, default);
        Carpet = Trigger("Carpet", "", BodyLayers.None, 0, default);
        solver = new(matOuterBoard);
    }

    /// <summary>Raised before each step.</summary>
    public event Action? Stepping;

    /// <summary>Raised after a step: a piece has met another, or with null a cushion, at such a speed.</summary>
    public event Action<RigidBody, RigidBody?, float>? Bounced;

    public BodyMaterial matStriker { get; } = new();
    public BodyMaterial matCoin { get; } = new();
    public BodyMaterial matBoard { get; } = new();
    public BodyMaterial matOuterBoard { get; } = new();

    public IReadOnlyList<RigidBody> Pieces => pieces;

    /// <summary>In the order of <see cref="Formations.Pockets"/>. A net stops what it catches, on its centre.</summary>
    public IReadOnlyList<RigidBody> Nets => nets;

    public IReadOnlyList<RigidBody> Corners => corners;
    public RigidBody Border { get; }
    public RigidBody Carpet { get; }

    public RigidBody AddPuck(string tag, Vector3 position) =>
        Add(new(tag, tag, BodyLayers.Pucks, BoardFrame.PuckRadius, position, matCoin), physics.coin);

    public RigidBody AddStriker(Vector3 position) =>
        Add(new(Tags.Striker, Tags.Striker, BodyLayers.Striker, BoardFrame.StrikerRadius, position, matStriker), physics.striker);

    public void Remove(RigidBody piece)
    {
        if (pieces.Remove(piece)) solver.Remove(piece);
    }

    /// <summary>Takes as many steps as are due after a frame.</summary>
    public void Advance(float frameTime)
    {
        for (unspent += frameTime; unspent >= StepTime; unspent -= StepTime) Step();
    }

    /// <summary>Where to draw a body: between its last two steps.</summary>
    public Vector3 Drawn(RigidBody body) => body.Previous + (body.position - body.Previous) * (unspent / StepTime);

    public void Step()
    {
        foreach (var piece in pieces) piece.Previous = piece.position;
        Stepping?.Invoke();
        (inside, wasInside) = (wasInside, inside);
        inside.Clear();
        var anyMoves = false;
        foreach (var piece in pieces)
        {
            Accelerate(piece);
            if (piece.IsSolid) Catch(piece, piece.position);
            anyMoves |= piece.velocity != default;
        }
        if (anyMoves) Move();
        Notify();
    }

    RigidBody Add(RigidBody piece, TokenPhysics values)
    {
        piece.Take(values);
        pieces.Add(piece);
        solver.Add(piece);
        return piece;
    }

    RigidBody CreateNet(Vec2 at, int index) =>
        Trigger($"Net_{index + 1}", Tags.Net, BodyLayers.Nets, BoardMeasures.PocketRadius, at);

    RigidBody CreateCorner(Vec2 at, int index) =>
        Trigger($"Corner_{index + 1}", "", BodyLayers.None, BoardFrame.CornerRadius, at);

    RigidBody Trigger(string name, string tag, BodyLayers layer, float radius, Vec2 at) =>
        new(name, tag, layer, radius, BoardFrame.At(at.x, at.y), matBoard) { isTrigger = true, isFrozen = true };

    void Accelerate(RigidBody piece)
    {
        var velocity = (piece.velocity + piece.Force * (StepTime / piece.Mass)) * Math.Clamp(1 - piece.drag * StepTime, 0, 1);
        var speed = velocity.Flat().magnitude;
        var loss = Math.Max(piece.material.FrictionWith(matBoard), LeastFriction) * Gravity * StepTime;
        piece.velocity = piece.IsSolid && speed > loss ? velocity with { Y = 0 } * (1 - loss / speed) : default;
        piece.Force = default;
    }

    void Move()
    {
        foreach (var piece in pieces) solver.Put(piece, TakesPart(piece));
        for (var part = 0; part < Solver.Parts; part++)
        {
            solver.Step();
            foreach (var piece in pieces)
            {
                var from = piece.position;
                if (solver.Fetch(piece) && Catch(piece, from)) solver.Put(piece, takesPart: false);
            }
        }
    }

    bool TakesPart(RigidBody piece)
    {
        foreach (var (_, caught) in inside)
            if (caught == piece) return false;
        return piece.IsSolid;
    }

    /// <summary>Tests the whole way that a piece has come, since a fast one crosses a net between two steps.</summary>
    bool Catch(RigidBody piece, Vector3 from)
    {
        var way = (piece.position - from).Flat();
        foreach (var net in nets)
        {
            var apart = (net.position - from).Flat();
            var reach = net.radius + piece.radius;
            if (apart.sqrMagnitude >= reach * reach && CustomCollision.TimeUntilTouch(apart, -way, reach) is not (>= 0 and <= 1)) continue;
            piece.Glide(net.position with { Y = piece.position.Y });
            piece.velocity = default;
            inside.Add((net, piece));
            return true;
        }
        return false;
    }

    // Handlers change bodies on the spot, so they hear only when the step is over.
    void Notify()
    {
        foreach (var (piece, other, speed) in solver.Hits) Bounced?.Invoke(piece, other, speed);
        solver.Hits.Clear();
        foreach (var piece in pieces)
            if (piece.IsSolid && TriggerAround(piece) is { } trigger) inside.Add((trigger, piece));
        foreach (var stay in inside)
            if (stay.Piece.IsSolid) stay.Trigger.Tell(stay.Piece, isNew: !wasInside.Contains(stay));
    }

    RigidBody? TriggerAround(RigidBody piece)
    {
        var far = Math.Max(Math.Abs(piece.position.X), Math.Abs(piece.position.Z));
        if (far > CarpetDistance || piece.position.Y <= CarpetDepth) return Carpet;
        if (far > BorderDistance) return Border;
        foreach (var corner in corners)
            if (Overlaps(corner, piece.position, piece.radius)) return corner;
        return null;
    }
}
