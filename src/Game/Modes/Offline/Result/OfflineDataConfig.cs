namespace Strivane.Game;

/// <summary>What matches on one device may pay, as the server has last said. Until it has, they pay nothing.</summary>
public sealed class OfflineDataConfig() : Node("OfflineDataConfig")
{
    public static OfflineDataConfig Instance => App.Current.Get<OfflineDataConfig>();

    public OfflineModeData offlineModeConfig => field ??= GameManager.Instance.dataManager.Kept<OfflineModeData>(Constant.prefasLocalModeReward);
}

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
