namespace Strivane.Carrom;

/// <summary>What moves on the board and can fall into a pocket: the pucks and the striker.</summary>
public abstract class Piece : Entity
{
    private protected Piece(Engine engine, int id, CarromItemTag tag, Vec2 position, float radius)
        : base(engine, id, tag, position, radius) => pocketingAnimation = new(this, OnPocketingEnd);

    public PocketingAnimation pocketingAnimation { get; }

    public override bool IsVelocityZero() => base.IsVelocityZero() && !pocketingAnimation.isPocketing;

    internal override void OnCustomCollisionTriggerEnter(Entity pocket)
    {
        engine.logContact?.Invoke($"{GetType().Name} is in Trigger with:{pocket.tag}");
        isActive = false;
        pocketingAnimation.Play(pocket);
    }

    /// <summary>The fall is over.</summary>
    private protected abstract void OnPocketingEnd();
}
