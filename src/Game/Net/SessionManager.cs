namespace Strivane.Game;

/// <summary>The player's session with the game server.</summary>
public sealed class SessionManager() : Node("SessionManager")
{
    public static SessionManager Instance => App.Current.Get<SessionManager>();

    static AppJSONData Configuration => GameManager.Instance.dataManager.appJSONData;

    /// <summary>Whether online play rests for this version.</summary>
    public bool IsUnderMaintenanceAvailable() => Configuration.settings.is_under_maintenance.Contains(NetworkConstant.GetAppVersionCode());

    /// <summary>Whether this version is too old to play online.</summary>
    public bool IsForceUpdateAvailable() => Configuration.updateSetting.forceUpdate.is_update.Contains(NetworkConstant.GetAppVersionCode());
}
