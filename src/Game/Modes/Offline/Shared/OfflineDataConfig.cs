/*
 * Holds the offline reward settings. The first read takes the copy saved on the device or, where
 * there is none, the built-in one; GetJson then asks the server, and an answer that replaces them
 * is saved for the next start.
 */
namespace Strivane.Game;

/// <summary>What matches on one device and trick shots may pay, as the server has last said.</summary>
public sealed class OfflineDataConfig() : Node("OfflineDataConfig")
{
    const string offlineJson = "JsonFile_OfflineMode_Config";

    public static OfflineDataConfig Instance => App.Current.Get<OfflineDataConfig>();

    public OfflineModeData offlineModeConfig { get => field ??= LoadSavedJSON(); private set; }

    static DataManager Data => GameManager.Instance.dataManager;

    public void GetJson()
    {
        if (!ThirdParty.Instance.IsInternetAvailable() || Data.PlayerProfileData.s_access_token == "") return;
        const string path = NetworkConstant.rvOfflineConfig;
        // The request names the version already held, so reading it here also loads the settings
        // if nothing has read them yet.
        var held = Data.Confirmed.VersionOf(path, offlineModeConfig.d.version);
        new Call(path) { ["version"] = held }.Send<OfflineModeData>(this, answer =>
        {
            // No answer, or one that Replaces turns down, leaves both the held settings and the
            // saved copy as they were.
            if (answer == null || !Data.Confirmed.Replaces(path, answer.d.version, offlineModeConfig.d.version)) return;
            offlineModeConfig = answer;
            SaveToOffline();
        });
    }

    public void SaveToOffline() => App.Settings.Set(Constant.prefasLocalModeReward, Json.Write(offlineModeConfig));

    static OfflineModeData LoadSavedJSON() =>
        Data.Stored<OfflineModeData>(Constant.prefasLocalModeReward) ?? Data.BuiltIn<OfflineModeData>(offlineJson);
}
