namespace Strivane.Game;

/// <summary>A chest in a slot. It keeps the moment at which it is ready, so it is right after any pause.</summary>
public sealed class GachaChest(Slot slot, long currentTime)
{
    DateTime readyAt = GameUtility.UtcNow.AddMilliseconds(Math.Clamp(slot.unlocksAt - currentTime, 0, int.MaxValue));

    public Slot pSlot => slot;
    public string UID => slot._id;
    public StaticProperties Rules => slot.staticProperties;
    public ChestType ChestType => UIGachaChestType.Known(slot.chestType);
    public TimeSpan WholeTime => Span(Rules.unlockAfter);

    /// <summary>How much sooner it is ready for each video.</summary>
    public TimeSpan TimeForVideo => Span(Rules.watchAds.reduceTime);

    public ChestState State
    {
        get
        {
            if (slot.state == (int)ChestState.LOCKED) return ChestState.LOCKED;
            return readyAt > GameUtility.UtcNow ? ChestState.HATCHING : ChestState.READY;
        }
    }

    /// <summary>What is left, in whole seconds; all of it while the chest is locked.</summary>
    public TimeSpan ChestHatchingTime => State == ChestState.LOCKED
        ? WholeTime
        : TimeSpan.FromSeconds(Math.Ceiling(Math.Max(0, (readyAt - GameUtility.UtcNow).TotalSeconds)));

    /// <summary>The price of opening it at once while it is locked.</summary>
    public int HatchingCostValue => Rules.quickUnlock.amount;

    /// <summary>The cash that opens it now.</summary>
    public int OpeningCost => State == ChestState.LOCKED
        ? HatchingCostValue
        : (int)Math.Ceiling(ChestHatchingTime.TotalHours * Rules.quickUnlock.reduceAmountPerHour);

    /// <summary>Starts the clock on this device only; the server's next word holds.</summary>
    public void StartHatching()
    {
        if (!InState(ChestState.LOCKED)) return;
        slot.state = (int)ChestState.HATCHING;
        readyAt = GameUtility.UtcNow + WholeTime;
    }

    static TimeSpan Span(double milliseconds) => TimeSpan.FromMilliseconds(Math.Clamp(milliseconds, 1, int.MaxValue));

    public double RemainingHatchTime() => ChestHatchingTime.TotalMilliseconds;
    public bool InState(ChestState state) => State == state;
    public bool CanOpenChest() => InState(ChestState.READY);
}
