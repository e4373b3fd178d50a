namespace Strivane.Game;

/// <summary>The player's session with the game server.</summary>
public sealed partial class SessionManager() : Node("SessionManager")
{
    public static SessionManager Instance => App.Current.Get<SessionManager>();

    static AppJSONData Configuration => GameManager.Instance.dataManager.appJSONData;

    /// <summary>Whether online play rests for this version.</summary>
    public bool IsUnderMaintenanceAvailable() => IsThisVersion(Configuration.settings.is_under_maintenance);

    /// <summary>Whether this version is too old to play online.</summary>
    public bool IsForceUpdateAvailable() => IsThisVersion(Configuration.updateSetting.forceUpdate.is_update);

    /// <summary>Offers a newer version, unless this run has done so.</summary>
    public void ShowUpdate()
    {
        if (IsThisVersion(Configuration.updateSetting.softUpdate.is_update) && !GameManager.Instance.isUpdateShown)
            Ask(PriorityPanelState.PanelUpdate, 1, PopupAnimationType.Flash);
    }

    /// <summary>Bars a version that can't go on.</summary>
    public void CheckAndShowHardUpdate()
    {
        if (IsThisVersion(Configuration.updateSetting.hardUpdate.is_update))
            Ask(PriorityPanelState.HardUpdatePanel, 1);
    }

    /// <summary>Asks for the update without which online play is closed, once the menu has changed its panel.</summary>
    public void InTransitionUpdate()
    {
        Ask(PriorityPanelState.PanelForceUpdate, 100);
        LoadUnloadOnlineModePannel.GetInstance()?.stateChanged.Remove(InTransitionUpdate);
    }

    /// <summary>Logs in whom the profile names. Without a server it stays at the attempt.</summary>
    public void LoginWithGuestToServer() => App.Log.Info("LoginWithGuestToServer...");

    /// <summary>Reports the trick shots that the server has yet to pay; told once it has taken them, which without one never happens.</summary>
    public void UpdateTrickshotLevel(Action? taken = null) { }

    /// <summary>Claims the coins of a trick shot; answers false when it fails, as it does without a server.</summary>
    public void TrickshotRewardClaim(int level, Action<bool>? answer = null) => answer?.Invoke(false);

    public bool IsHttpRequestSuccessState(WebRequest request, WebAnswer response, bool isErrorToastEnbale) =>
        HttpRequestHandler.IsHttpRequestSuccessState(request, response, isErrorToastEnbale);

    /// <summary>Whether a web page came instead of an answer.</summary>
    public bool IsFailed(WebAnswer response)
    {
        var isFailed = response.Text.Contains("HEAD");
        App.Log.Info(isFailed ? "IsFailed true" : "IsFailed false");
        return isFailed;
    }

    static bool IsThisVersion(List<string> versionCodes) => versionCodes.Contains(NetworkConstant.GetAppVersionCode());

    static void Ask(PriorityPanelState popup, int priority, PopupAnimationType way = PopupAnimationType.Default) =>
        PopupPriority.Instance?.AddPriorityState(priority, popup, way);
}
