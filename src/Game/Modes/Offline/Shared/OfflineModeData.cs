namespace Strivane.Game;

/// <summary>The envelope in which the settings come.</summary>
public sealed class OfflineModeData
{
    public OMData d = new();
}

/// <summary>The settings, by mode.</summary>
public sealed class OMData
{
    public int version;
    public ComputerMode computerMode = new();
}

/// <summary>Matches against the computer.</summary>
public sealed class ComputerMode
{
    public List<CompReward> rewards = [];
}

/// <summary>What a victory over a level of the computer gives for watching a video.</summary>
public sealed class CompReward
{
    public int bLevel;
    public int amt;
    public int cType; // 0 coins, 1 cash
}
