using static Strivane.Game.PowerUpType;

namespace Strivane.Game;

/// <summary>Arms a power-up on its board for one shot, and afterwards brings the match's own physics back.</summary>
public sealed class BoardPower(BoardView board) : Node("BoardPower")
{
    float? ownPower; // of the shooter's striker, while the physics are changed

    public PowerUpType Armed => PowerUpManager.instance.powerUpType;

    /// <summary>Another power-up is armed, or none any more.</summary>
    public Signal Changed { get; } = new();

    static PowerUpConfigData Presets => PowerUpManager.instance.powerUpConfig.data;
    CarromCustomPhyConfig Physics => board.Engine.carromCustomPhyConfig;

    /// <summary>The aim looks up by itself what is armed, to show a longer arrow or the puck's way.</summary>
    public void ActivatePower(PowerUpType type)
    {
        if ((type == GOD_FINGER && Presets.godFinger == null) || (type == POWDER && Presets.powder == null)) return;
        Restore();
        if (type is GOD_FINGER or POWDER)
        {
            ownPower = Physics.striker.mPower;
            RestoreWith(ownPower.Value);
            if (type == GOD_FINGER) TakeGodFinger(Presets.godFinger!);
            else TakePowder(Presets.powder!);
            board.Engine.ApplyCustomConfig();
        }
        Arm(type);
    }

    public void Disarm()
    {
        Restore();
        if (Armed != NONE) Arm(NONE);
    }

    protected override void OnWake() => board.Engine.eventData.onPhysicsLoopCompleted += Disarm;

    protected override void OnDestroy()
    {
        board.Engine.eventData.onPhysicsLoopCompleted -= Disarm;
        App.Find<PowerUpManager>()?.InitValue();
    }

    void Arm(PowerUpType type)
    {
        PowerUpManager.instance.powerUpType = type;
        Changed.Raise();
    }

    void Restore()
    {
        if (ownPower is { } power) RestoreWith(power);
        ownPower = null;
    }

    // The striker keeps the power of its level, with powder and after it.
    void RestoreWith(float power)
    {
        board.Engine.RestorePhysics();
        Physics.striker.mPower = power;
    }

    void TakeGodFinger(CarromCustomPhyConfig preset)
    {
        App.Log.Info("========God Finger Activated=======");
        Physics.striker.mPower = preset.striker.mPower;
        Physics.striker.pPower = preset.striker.pPower;
    }

    void TakePowder(CarromCustomPhyConfig preset)
    {
        App.Log.Info("========Powder Activated=======");
        Physics.striker.friction = preset.striker.friction;
        Physics.striker.mFriction = preset.striker.mFriction;
        var coins = Physics.coins;
        var from = preset.coins;
        coins.friction = from.friction;
        coins.mFriction = from.mFriction;
        coins.mass = from.mass;
        coins.pPower = from.pPower;
        coins.fSpeed = from.fSpeed;
        coins.tMultiplier = from.tMultiplier;
        coins.wsAngle = from.wsAngle;
    }
}
