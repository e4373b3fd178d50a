namespace Strivane.Carrom;

/// <summary>The piece that the players shoot.</summary>
public sealed class Striker : Piece
{
    float timeToReturn;
    bool isReturning;

    internal Striker(Engine engine, int id, Vec2 position)
        : base(engine, id, CarromItemTag.Striker, position, BoardMeasures.StrikerRadius) { }

    internal override void OnCustomCollision(Entity collidingEntity)
    {
        engine.logContact?.Invoke($"Striker is in collision with:{collidingEntity.tag}");
        engine.eventData.onStrikerCollideWith?.Invoke(this, collidingEntity);
    }

    internal override void Update(float frameTime)
    {
        // Not while pieces roll: an unseen striker in the pocket would turn them away, at a moment that depends on the frame rate.
        if (isReturning && (timeToReturn -= frameTime) <= 0 && engine.GetCurrentState() != EngineState.InPhysicsLoop)
            Return();
    }

    /// <summary>Ends the wait of a pocketed striker.</summary>
    internal void Return()
    {
        isActive |= isReturning;
        isReturning = false;
    }

    private protected override void OnPocketingEnd()
    {
        setVXY(0, 0);
        isShown = false;
        isReturning = true;
        timeToReturn = engine.settings.scene is SceneState.CHALLENGE or SceneState.LMP or SceneState.TUTORIAL ? 0.1f : 1;
    }
}
