namespace Strivane.Game;

/// <summary>The parts that a trick shot puts on the table.</summary>
public sealed class TrickShotUIElements(MatchTable table, BoardLook look)
{
    public LevelClock Clock { get; } = table.Put(new LevelClock(), table.Layout.Task!.Value);
    public RewardPill Reward { get; } = table.Put(new RewardPill(), table.Layout.Prize!.Value);
    public PuckCounters Counters { get; } = table.Put(new PuckCounters(look), table.Layout.Counters[0]);
}
