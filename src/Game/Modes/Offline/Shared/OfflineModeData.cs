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
    public TricksShotMileStone tricksShotMileStone = new();
    public TricksShotUnlockLaserLine tricksShotUnlockLaserLine = new();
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

/// <summary>The milestones of the trick shots.</summary>
public sealed class TricksShotMileStone
{
    public List<TsReward> rewards = [];
}

/// <summary>What the player gets for a number of stars.</summary>
public sealed class TsReward
{
    public int stars;
    public int amt;
    public int cType; // 0 coins, 1 cash
}

/// <summary>The trick shots from which on the laser line is free, or can be had for a video.</summary>
public sealed class TricksShotUnlockLaserLine
{
    public TrickShotLaserLineData freeLaserLine = new();
    public TrickShotLaserLineData watchAdFreeLaserLine = new();
}

/// <summary>One way to the laser line.</summary>
public sealed class TrickShotLaserLineData
{
    public int level;
    public int laserLine;
    public int amt;
}
