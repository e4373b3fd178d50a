namespace Strivane.Game;

// The remote configuration: the stored copy, else the built-in one, so that nothing runs on an empty record.
public partial class DataManager
{
    const string ConfigurationTable = "JsonFile_AppJsonData_AppJsonData";

    public AppJSONData appJSONData { get => field ??= LoadConfiguration(); set; }

    /// <summary>
    /// Takes an answer of the configuration service, and keeps the result. The first of a run is whole, and nothing of the stored copy
    /// outlives it; later ones are merged onto that.
    /// </summary>
    public void MergeConfiguration(string answer)
    {
        var under = Confirmed.Has(Constant.confVer) ? LoadConfiguration() : BuiltIn<AppJSONData>(ConfigurationTable);
        appJSONData = Json.Merge(under, answer);
        Confirmed.Confirm(Constant.confVer);
        Keep(Constant.appJSONData, appJSONData);
        App.Settings.Set(Constant.confVer, appJSONData.conf_ver);
        if (!App.Settings.Has(Constant.prefasUserAILevelSelection)) KeepDefaultAiLevel();
        GameManager.Instance.isAppJSONDataFetched = true;
        GameManager.Instance.onGameConfigDataUpdated.Raise();
    }

    AppJSONData LoadConfiguration() => Kept<AppJSONData>(Constant.appJSONData, ConfigurationTable);

    void KeepDefaultAiLevel() => GameProperties.ComputerLevel = appJSONData.ai_settings.defaultAiLevel;
}
