namespace Strivane.Game;

// The remote configuration: the stored copy, else the built-in one, so that nothing runs on an empty record.
public partial class DataManager
{
    public AppJSONData appJSONData { get => field ??= LoadConfiguration(); set; }

    /// <summary>Merges an answer of the configuration service onto the stored copy and keeps the result.</summary>
    public void MergeConfiguration(string answer)
    {
        appJSONData = Json.Merge(LoadConfiguration(), answer);
        Keep(Constant.appJSONData, appJSONData);
        App.Settings.Set(Constant.confVer, appJSONData.conf_ver);
        if (!App.Settings.Has(Constant.prefasUserAILevelSelection)) KeepDefaultAiLevel();
        GameManager.Instance.isAppJSONDataFetched = true;
        GameManager.Instance.onGameConfigDataUpdated.Raise();
    }

    AppJSONData LoadConfiguration() => Kept<AppJSONData>(Constant.appJSONData, "JsonFile_AppJsonData_AppJsonData");

    void KeepDefaultAiLevel() => App.Settings.Set(Constant.prefasUserAILevelSelection, appJSONData.ai_settings.defaultAiLevel);
}
