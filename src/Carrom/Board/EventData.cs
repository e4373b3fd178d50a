namespace Strivane.Carrom;

public delegate void OnPocketingStart(Entity body);

public delegate void OnPocketed(Pocket pocket, Entity body);

public delegate void OnStrikerTriggered(Striker striker);

/// <summary>The other body is the board when the striker bounced off a wall.</summary>
public delegate void OnStrikerCollideWith(Striker striker, Entity other);

/// <summary>The other body is the board when the puck bounced off a wall.</summary>
public delegate void OnCoinCollideWith(Coin coin, Entity other);

/// <summary>What happens on the board. Join with += and leave with -=; listeners are called at once, in the order of joining.</summary>
public sealed class EventData
{
    /// <summary>A piece begins to fall into a pocket.</summary>
    public OnPocketingStart? onPocketingStart;

    /// <summary>Its fall is over.</summary>
    public OnPocketed? onPocketed;

    /// <summary>The board was loaded, or a shot has ended.</summary>
    public Action? onWaitingForTurn;

    /// <summary>Every body rests and no fall is running.</summary>
    public Action? onPhysicsLoopCompleted;

    public Action? onPhysicsLoopStarted;
    public OnStrikerTriggered? onStrikerTriggered;
    public OnStrikerCollideWith? onStrikerCollideWith;
    public OnCoinCollideWith? onCoinCollideWith;

    /// <summary>Raised by the panel of power-ups, heard by the striker's placement.</summary>
    public Action? openPowerUpPanel, closePowerUpPanel;

    /// <summary>Drops the listeners of the board's own events.</summary>
    internal void Clear()
    {
        onPocketingStart = null;
        onPocketed = null;
        onWaitingForTurn = onPhysicsLoopCompleted = onPhysicsLoopStarted = null;
        onStrikerTriggered = null;
        onStrikerCollideWith = null;
        onCoinCollideWith = null;
    }
}
