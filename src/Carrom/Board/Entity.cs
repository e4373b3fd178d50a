namespace Strivane.Carrom;

/// <summary>A body on the board. It owns its position; pictures follow it.</summary>
public abstract class Entity
{
    readonly Motion motion;

    protected Entity(Engine engine, int id, CarromItemTag tag, Vec2 position, float radius)
    {
        this.engine = engine;
        this.id = id;
        this.tag = tag;
        this.radius = radius;
        motion = engine.entityManager.motion;
        motion.radius[id] = radius;
        isActive = true;
        setXY(position.x, position.y);
    }

    public Engine engine { get; }

    /// <summary>Index in <see cref="EntityManager.listEntity"/>.</summary>
    public int id { get; }

    public CarromItemTag tag { get; }
    public float radius { get; }
    public CustomPhysicsPrperties phyProperties { get; } = new();

    public float x => motion.x[id];
    public float y => motion.y[id];
    public float vx => motion.vx[id];
    public float vy => motion.vy[id];

    /// <summary>Takes part in the physics.</summary>
    public bool isActive
    {
        get => motion.active[id] != 0;
        set => motion.active[id] = value ? -1 : 0;
    }

    /// <summary>Can be seen; a pocketed piece is hidden after its fall.</summary>
    public bool isShown { get; set; } = true;

    /// <summary>Size of the picture; 1 but for the end of a fall.</summary>
    public float scale { get; internal set; } = 1;

    /// <summary>Spin that the last collision gave, in degrees a second.</summary>
    public float torque { get; internal set; }

    public Vec2 ipos => new(x, y);
    public Vec2 v => new(vx, vy);
    public float speed => MathF.Sqrt(vx * vx + vy * vy);

    /// <summary>Where to draw the body: between its last two steps.</summary>
    public Vec2 drawn => Vec2.Lerp(new(motion.previousX[id], motion.previousY[id]), ipos, engine.stepFraction);

    /// <summary>Touches without bouncing: a pocket.</summary>
    public virtual bool isTrigger => false;

    public virtual bool IsVelocityZero() => !isActive || phyProperties.isStatic || (vx == 0 && vy == 0);

    public void setX(float x) => setXY(x, y);

    public void setY(float y) => setXY(x, y);

    /// <summary>Puts the body somewhere else at once.</summary>
    public void setXY(float x, float y)
    {
        if (engine.Refuses(x, y, "position")) return;
        motion.x[id] = motion.previousX[id] = x;
        motion.y[id] = motion.previousY[id] = y;
    }

    public void setVXY(float vx, float vy)
    {
        if (engine.Refuses(vx, vy, "velocity")) return;
        motion.vx[id] = vx;
        motion.vy[id] = vy;
    }

    public GameResourcesData ToGameResource() => new() { type = tag.ToString(), id = id, x = x, z = y, isActive = isShown ? 1 : 0 };

    /// <summary>The body touched a pocket slowly enough to fall.</summary>
    internal virtual void OnCustomCollisionTriggerEnter(Entity collidingEntity) { }

    /// <summary>The body bounced off another, or off a wall: then it is told the board.</summary>
    internal virtual void OnCustomCollision(Entity collidingEntity) { }

    /// <summary>What moves by frame time and touches no other body: falls, spins, delays.</summary>
    internal virtual void Update(float frameTime) { }
}
