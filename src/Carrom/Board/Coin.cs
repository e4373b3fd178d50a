namespace Strivane.Carrom;

/// <summary>A puck: white, black or the queen.</summary>
public sealed class Coin : Piece
{
    float timeToShow;

    internal Coin(Engine engine, int id, CarromItemTag tag, Vec2 position) : base(engine, id, tag, position, BoardMeasures.PuckRadius) { }

    /// <summary>The puck is back on the board, its picture still on the way.</summary>
    public bool isCoinHudToBoardAnimRunning { get; private set; }

    /// <summary>Turn of the picture in degrees.</summary>
    public float localRotation { get; private set; }

    public float energyLossOnWallCollision => engine.carromCustomPhyConfig.coins.elwCollision;

    /// <summary>Puts a pocketed puck back into play at once; its picture appears when <paramref name="animationTime"/> is over.</summary>
    public void SetActiveBeforeAnimationComplete(float animationTime)
    {
        setVXY(0, 0);
        isCoinHudToBoardAnimRunning = isActive = true;
        timeToShow = animationTime;
    }

    public void ShowCoinGraphics()
    {
        isCoinHudToBoardAnimRunning = false;
        isShown = isActive;
    }

    internal override void OnCustomCollision(Entity collidingEntity)
    {
        engine.logContact?.Invoke($"Coin is in OnCustomCollision with:{collidingEntity.tag}");
        if (collidingEntity.tag == CarromItemTag.Board)
        {
            var direction = v.normalized;
            var speed = this.speed;
            var kept = 1 - energyLossOnWallCollision;
            setVXY(direction.x * speed * kept, direction.y * speed * kept);
        }
        engine.eventData.onCoinCollideWith?.Invoke(this, collidingEntity);
    }

    internal override void Update(float frameTime)
    {
        if (torque != 0) Spin(frameTime);
        if (isCoinHudToBoardAnimRunning && (timeToShow -= frameTime) <= 0) ShowCoinGraphics();
    }

    void Spin(float frameTime)
    {
        if (vx == 0 && vy == 0)
        {
            torque = 0;
            return;
        }
        localRotation += torque * frameTime;
        torque += torque * -0.5f * frameTime;
    }

    private protected override void OnPocketingEnd()
    {
        setVXY(0, 0);
        localRotation = 0;
        isShown = isActive;
    }
}
