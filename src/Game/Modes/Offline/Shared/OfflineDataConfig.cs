namespace Strivane.Game;

/// <summary>What matches on one device may pay, as the server has last said. Until it has, they pay nothing.</summary>
public sealed class OfflineDataConfig() : Node("OfflineDataConfig")
{
    public static OfflineDataConfig Instance => App.Current.Get<OfflineDataConfig>();

    public OfflineModeData offlineModeConfig => field ??= GameManager.Instance.dataManager.Kept<OfflineModeData>(Constant.prefasLocalModeReward);
}
