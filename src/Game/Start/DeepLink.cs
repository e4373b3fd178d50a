namespace Strivane.Game;

/// <summary>Follows the links that open the game: one that asks for "store" leads there, as soon as the menu is ready for it.</summary>
public sealed class DeepLink() : Node("DeepLink")
{
    Routine? visit; // one in a run

    protected override void OnWake() => App.Links.Arrived.Add(this, OnDeepLink);

    protected override void OnStart()
    {
        if (App.Links.First is { Length: > 0 } link) OnDeepLink(link);
    }

    public void OnDeepLink(string url)
    {
        if (url.Split('?') is [_, "store", ..]) visit ??= Run(VisitStore());
        else if (!LocalDynamicLinks.Knows(url)) App.Log.Error($"Failed to parse deep link! URL: {url}");
    }

    IEnumerable<Wait> VisitStore()
    {
        App.Log.Info("DeepLink: VisitStore BEGIN");
        while (!IsMenuReady()) yield return Wait.Seconds(1);
        var navigator = LoadUnloadOnlineModePannel.GetInstance()!;
        var fromHome = navigator._OnlineCurrState == MainMenuUIPanelState.MainMenuScreen;
        navigator.OnlineTransitionToState(MainMenuUIPanelState.Store, isblackBgOn: fromHome, argFlash: !fromHome);
        App.Log.Info("DeepLink: VisitStore END");
    }

    bool IsMenuReady()
    {
        var scene = GameUtility.GetActiveScene();
        var login = GameManager.Instance.dataManager.PlayerProfileData.loginType;
        var socket = InternetReachability.Instance.IsSocketAvailable;
        var internet = ThirdParty.Instance.IsInternetAvailable();
        var popup = PopupPriority.Instance?.CheckAnyActiveScreen();
        var transition = LoadUnloadOnlineModePannel.GetInstance()?.inTransition;
        var isFree = popup == false && transition == false;
        if (scene == SceneState.MAINMENU && login != LoginType.None && socket && internet && isFree) return true;
        App.Log.Info($"VisitStore: scene: {scene}, login: {login}, socket: {socket}, internet: {internet}, "
            + $"popup: {popup?.ToString() ?? "null"}, transition: {transition?.ToString() ?? "null"}");
        return false;
    }
}
