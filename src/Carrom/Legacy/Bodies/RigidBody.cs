using System.Numerics;

namespace Strivane.Carrom.Legacy;

/// <summary>A circle in a <see cref="RigidWorld"/>: a piece, or a trigger that stands still. Queries see every change at once.</summary>
public sealed class RigidBody
{
    const float RestingSpeedSquared = 0.002f;

    Vector3 place;

    internal RigidBody(string name, string tag, BodyLayers layer, float radius, Vector3 position, BodyMaterial material)
    {
        this.name = name;
        this.tag = tag;
        this.layer = layer;
        this.radius = radius;
        this.position = position;
        this.material = material;
    }

    /// <summary>Of a trigger: a solid piece has come in. Told once for each stay, after the step.</summary>
    public event Action<RigidBody>? Entered;

    /// <summary>Of a trigger: a solid piece is inside. Told after every step.</summary>
    public event Action<RigidBody>? Stayed;

    public string name { get; set; }
    public string tag { get; }
    public BodyLayers layer { get; }
    public float radius { get; }
    public BodyMaterial material { get; }

    /// <summary>The puck or striker whose body this is.</summary>
    public IPiece? owner { get; set; }

    /// <summary>Setting it puts the body there at once.</summary>
    public Vector3 position
    {
        get => place;
        set => place = Previous = value;
    }

    /// <summary>From 0 up to 360. Pieces don't spin: only their owners turn them.</summary>
    public float yaw { get; set => field = BoardFrame.Wrapped(value); }

    public Vector3 forward => BoardFrame.Forward(yaw);
    public Vector3 velocity { get; set; }

    /// <summary>0 or less counts as 1.</summary>
    public float mass { get; set; } = 1;

    public float drag { get; set; }

    // The board is flat, so these four are only kept.
    public float angularDrag { get; set; }
    public bool useGravity { get; set; } = true;
    public bool freezeRotation { get; set; }
    public Vector3 centerOfMass { get; set; }

    /// <summary>Nothing bounces off it and no net takes it, but queries find it.</summary>
    public bool isTrigger { get; set; }

    /// <summary>Without this not even a query finds it.</summary>
    public bool enabled { get; set; } = true;

    /// <summary>It stays where it is put.</summary>
    public bool isFrozen { get; set; }

    public bool IsMoving => velocity.LengthSquared() >= RestingSpeedSquared;

    internal bool IsSolid => enabled && !isTrigger && !isFrozen;
    internal float Mass => mass > 0 ? mass : 1;
    internal Vector3 Previous { get; set; }
    internal Vector3 Force { get; set; }

    /// <summary>Acts during the next step only.</summary>
    public void AddForce(Vector3 force)
    {
        if (float.IsFinite(force.LengthSquared())) Force += force;
    }

    /// <summary>Moves the body within a step, so that its picture travels there and doesn't jump.</summary>
    public void Glide(Vector3 to) => place = to;

    public void Take(TokenPhysics physics)
    {
        mass = physics.mass;
        drag = physics.drag;
        angularDrag = physics.angularDrag;
    }

    internal void Tell(RigidBody piece, bool isNew)
    {
        if (isNew) Entered?.Invoke(piece);
        Stayed?.Invoke(piece);
    }
}
