/*
 * Asks the server for the catalogue of power-ups, naming the version already held. Until a usable
 * answer comes, the copy kept in the settings serves, read at the first access. An accepted answer
 * replaces it in memory, then in the settings, and Fetched is raised last, so that listeners read
 * the new catalogue.
 */
namespace Strivane.Game;

/// <summary>Fetches the catalogue of power-ups, and keeps it for the next start.</summary>
public sealed class GetPowerupsJson() : Node("GetPowerupsJson")
{
    public RootOfGetPowerupsJson powerupsJson { get => field ??= LoadSavedPowerupsEquipmentJSON(); set; }

    /// <summary>A catalogue has come.</summary>
    public Signal Fetched { get; } = new();

    static ConfirmedTables Confirmed => GameManager.Instance.dataManager.Confirmed;

    public void GetJson()
    {
        if (!ThirdParty.Instance.IsInternetAvailable() || PowerUpManager.Profile.s_access_token == "") return;
        new Call(NetworkConstant.powerupGetJson)
        {
            ["version"] = Confirmed.VersionOf(NetworkConstant.powerupGetJson, powerupsJson.d.version),
            ["appVersion"] = NetworkConstant.GetAppVersion(),
            ["deviceType"] = NetworkConstant.GetPlatfromCode(),
        }.Send<RootOfGetPowerupsJson>(this, OnAnswer);
    }

    public void SaveToOffline() => App.Settings.Set(Constant.prefasOfflinePowerupJSON, Json.Write(powerupsJson));

    static RootOfGetPowerupsJson LoadSavedPowerupsEquipmentJSON() =>
        GameManager.Instance.dataManager.Kept<RootOfGetPowerupsJson>(Constant.prefasOfflinePowerupJSON);

    void OnAnswer(RootOfGetPowerupsJson? answer)
    {
        // No answer, or one with version 0, leaves the held catalogue, its saved copy and its
        // confirmation as they were.
        if (answer is not { d.version: > 0 }) return;
        Confirmed.Confirm(NetworkConstant.powerupGetJson);
        powerupsJson = answer;
        SaveToOffline();
        Fetched.Raise();
    }
}
