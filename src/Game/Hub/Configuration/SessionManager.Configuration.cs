namespace Strivane.Game;

// Fetching the remote configuration, and what it says about this version of the game.
public partial class SessionManager
{
    /// <summary>Fetches the configuration, once for each login.</summary>
    public void CallGetJsonData()
    {
        if (_GetJsonDataRequested) return;
        _GetJsonDataRequested = true;
        GetJsonData();
    }

    public void GetJsonData()
    {
        var held = Confirmed.Has(Constant.confVer) ? Uri.EscapeDataString(App.Settings.GetString(Constant.confVer)) : "";
        var version = NetworkConstant.GetShortAppVersion();
        var url = $"{Constant.appJsonBaseURI}{version}/2{Constant.appJsonMidPoint}{held}{Constant.appJsonEndPoint}";
        App.Log.Info("url " + url);
        new Call(url) { Via = Via.Get }.Send(this, Fetching<Reply>(GetJsonDataCallback));
    }

    /// <summary>Whether online play rests for this version.</summary>
    public bool IsUnderMaintenanceAvailable() => IsBarred(Configuration.settings.is_under_maintenance);

    /// <summary>Whether this version is too old to play online.</summary>
    public bool IsForceUpdateAvailable() => IsBarred(Configuration.updateSetting.forceUpdate.is_update);

    /// <summary>Whether this version can't go on at all.</summary>
    public bool IsHardUpdateAvailable() => IsBarred(Configuration.updateSetting.hardUpdate.is_update);

    /// <summary>Offers a newer version, unless this run has done so.</summary>
    public void ShowUpdate()
    {
        var isOffered = Hub.isUpdateShown || PopupPriority.Instance?.IsAskedFor(PriorityPanelState.PanelUpdate) == true;
        if (!isOffered && IsThisVersion(Configuration.updateSetting.softUpdate.is_update))
            Ask(PriorityPanelState.PanelUpdate, 1, PopupAnimationType.Flash);
    }

    /// <summary>Bars a version that can't go on.</summary>
    public void CheckAndShowHardUpdate()
    {
        if (IsHardUpdateAvailable() && PopupPriority.Instance?.IsAskedFor(PriorityPanelState.HardUpdatePanel) == false)
            Ask(PriorityPanelState.HardUpdatePanel, 1);
    }

    /// <summary>Asks for the update without which online play is closed, once the menu has changed its panel.</summary>
    public void InTransitionUpdate()
    {
        Ask(PriorityPanelState.PanelForceUpdate, 100);
        Navigator?.stateChanged.Remove(InTransitionUpdate);
    }

    void GetJsonDataCallback(Reply reply)
    {
        _GetJsonDataRequested &= reply.Succeeded; // else the next connection asks again
        if (!reply.Succeeded) return;
        _GetJsonDataLoaded = true;
        Data.MergeConfiguration(reply.Text);
        App.Log.Info($"<color=green>GetJsonDataCallback :  conf_ver {Configuration.conf_ver}</color>");
        ShowUpdate();
        UpdateInboxConfig();
        VipTimerHandler.SetTimer();
        CReferralManager.instance?.SyncREData();
        FetchStarterPacks();
        StrivaneAllEvents.SetModuleStatus(Configuration.settings.aws_analytics);
        StrivaneAllEvents.InitProcess(Profile.s_access_token, Profile, this, "SessionManager Line number 168 ");
        ABHandler.Instance.DownloadAB();
        CheckAndShowHardUpdate();
        LiftBars();
    }

    // An earlier answer of this run may have barred this version, and nothing else closes these two.
    void LiftBars()
    {
        if (!IsHardUpdateAvailable()) PopupPriority.Instance?.Withdraw(PriorityPanelState.HardUpdatePanel);
        if (!IsForceUpdateAvailable()) PopupPriority.Instance?.Withdraw(PriorityPanelState.PanelForceUpdate);
    }

    // The addresses themselves are read from the configuration whenever they are needed.
    void UpdateInboxConfig()
    {
        if (Configuration.inboxConfig.url.Length > 0)
            App.Log.Info("Inbox Set New Url " + string.Join(" x ", NetworkConstant.inboxServer[..3]));
    }

    static void FetchStarterPacks()
    {
        if (Configuration.settings.starter_pack == 1) SocketStarterPack.Instance.GetStarterPackList();
    }

    /// <summary>A kept bar means nothing: it counts once the server of this run has confirmed it.</summary>
    static bool IsBarred(List<string> versionCodes) => Hub.isAppJSONDataFetched && IsThisVersion(versionCodes);

    static bool IsThisVersion(List<string> versionCodes) => versionCodes.Contains(NetworkConstant.GetAppVersionCode());
}
