using State = Strivane.Game.MainMenuUIPanelState;

namespace Strivane.Game;

/// <summary>
/// Panels of the main menu that open by themselves, one at each return to the main screen. The largest priority goes first.
/// </summary>
public sealed class PopupManager() : Node("PopupManager")
{
    readonly List<(State name, int priority)> popupInfos = [];

    public void EnterDisplayQueue(State name, int priority)
    {
        popupInfos.Add((name, priority));
        if (popupInfos.Count == 1) ShowNext();
    }

    protected override void OnShow() => LoadUnloadOnlineModePannel.GetInstance()?.stateChanged.AddWhileShown(this, OnStateChanged);

    void OnStateChanged()
    {
        if (LoadUnloadOnlineModePannel.GetInstance() is not { _OnlineCurrState: State.MainMenuScreen }) return;
        AdController.instance.HideBanner(AdType.RECTANGLE);
        ShowNext();
    }

    void ShowNext()
    {
        var menu = LoadUnloadOnlineModePannel.GetInstance();
        if (popupInfos.Count == 0 || menu is not { _OnlineCurrState: State.MainMenuScreen, inTransition: false }) return;
        var next = popupInfos.MaxBy(static info => info.priority);
        popupInfos.Remove(next);
        menu.OnlineTransitionToState(next.name, isblackBgOn: true, argFlash: false);
    }
}
