namespace Strivane.Game;

// What an older version of the game has kept of the server's tables may not suit this one.
public partial class Loader
{
    /// <summary>
    /// At the first start of a newer version: back to the built-in tables, with versions that have the server send its own.
    /// </summary>
    public void FlushPreviousVersionData()
    {
        var settings = App.Settings;
        var hasVersion = int.TryParse(NetworkConstant.GetAppVersionCode(), out var current);
        var hadVersion = int.TryParse(settings.GetString(Constant.prefasPreviousVersionCode, "0"), out var previous);
        if (!hasVersion || !hadVersion || previous >= current) return;

        var data = Hub.dataManager;
        settings.Set(Constant.appJSONData, App.Assets.Text("tables/JsonFile_AppJsonData_AppJsonData.json"));
        data.appJSONData = data.Kept<AppJSONData>(Constant.appJSONData);
        settings.Set(Constant.confVer, data.appJSONData.conf_ver);
        data.onlineLobbyRoot = data.BuiltIn<OnlineLobbyRoot>("JsonFile_OnlineLobby_Lobby");
        data.SaveOnlineLobbyJson();

        data.equipmentDataRoot.d.version = data.v2_DailyRewardJsonData.version = data.queenchestboxJson.d.version = 0;
        string[] emptied =
        [
            Constant.prefasOnlineEquipmentData, Constant.prefasDailyRewardJsonV2,
            Constant.prefQueenChestData, Constant.prefasStoreData,
        ];
        foreach (var key in emptied) settings.Set(key, "");
        settings.Delete(Constant._NextDBTimer);
        Hub.LoadCoinStoreJson();

        settings.Set(Constant.prefasPreviousVersionCode, $"{current}");
        CReferralManager.instance?.SyncREData();
    }
}
