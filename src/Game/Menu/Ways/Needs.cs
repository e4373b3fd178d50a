namespace Strivane.Game;

/// <summary>What a way out of the menu needs. Each question tells the player what is missing, and asks for it where that helps.</summary>
public static class Needs
{
    /// <summary>The game's event socket is up. This one tells nobody.</summary>
    public static bool IsConnected => MySocketManager.Instance.isGlobalConnect;

    /// <summary>What keeps the game from its server, the network or the server itself, in the words of every screen.</summary>
    public static string Missing => HasInternet ? Constant.strConnectingtoserver : Constant.strNoInterNet;

    /// <summary>The same as a heading.</summary>
    public static string MissingTitle => HasInternet ? "_Connection lost" : "_No internet";

    internal const string Unreachable = "_The game's server can't be reached. You can still play the computer.";

    static GameManager Hub => GameManager.Instance;
    static bool HasInternet => ThirdParty.Instance.IsInternetAvailable();

    public static bool Internet() => Has(HasInternet, Constant.strNoInterNet);

    public static bool Server() => Internet() && Has(IsConnected, Constant.strConnectingtoserver);

    /// <summary>The same for a player who has waited for it: now he is told that it can't be reached.</summary>
    public static bool ServerAtLast() => Internet() && Has(IsConnected, NamingServer(Unreachable, App.Current.Server));

    public static bool Equipment()
    {
        if (!Hub.isFetchedEquipment) SocketEquipment.GetEquipment();
        return Has(Hub.isFetchedEquipment, Constant.strConnectingtoserver);
    }

    public static bool StarterPacks()
    {
        if (!Hub.isFetchedStarterPack) SocketStarterPack.Instance.GetStarterPackList();
        return Has(Hub.isFetchedStarterPack, Constant.strConnectingtoserver);
    }

    public static bool Purchases()
    {
        IPurchaseService.Instance.Initialize();
        return Has(IPurchaseService.Instance.IsReady, Constant.strIapNotInitialized);
    }

    /// <summary>Online play doesn't rest for maintenance.</summary>
    public static bool OpenTables()
    {
        if (!SessionManager.Instance.IsUnderMaintenanceAvailable()) return true;
        Hub.MaintenanceMsg = Hub.dataManager.appJSONData.settings.maintenance_message;
        var menu = LoadUnloadOnlineModePannel.GetInstance();
        menu?.OnlineTransitionToState(MainMenuUIPanelState.PanelMaintenance, isblackBgOn: true, argFlash: false);
        return false;
    }

    public static bool Level(int level)
    {
        if (Hub.dataManager.PlayerProfileData.level >= level) return true;
        PopupPriority.Offer(100, PriorityPanelState.PanelModeLock);
        return false;
    }

    /// <summary>The text, and below it the server if it is another machine's: whoever has joined that may have its address wrong.</summary>
    public static string NamingServer(string text, string address)
    {
        var server = new Uri(address);
        return server.IsLoopback ? text : $"{Phrase.Say(text)}\n{Phrase.Apart(server.Authority)}";
    }

    static bool Has(bool has, string orElse)
    {
        if (!has) Hub.toastMsg.ShowToast(orElse);
        return has;
    }
}
