namespace Strivane.Game;

/// <summary>Tells a player that his coins, or his cash, don't reach.</summary>
public static class OutOfCoins
{
    /// <summary>
    /// Leads to the panel that offers more. An open popup would cover that, so a note comes in front of it.
    /// Where the player mustn't be led away, the note only tells what is missing.
    /// </summary>
    public static void Tell(int missing, bool isCash = false)
    {
        var hub = GameManager.Instance;
        var mustStay = hub.isOutOfCoinPopUpOkButton;
        hub.isOutOfCoinPopUpOkButton = false;
        hub.requiredAmtOnLobbyJoin = missing;
        hub.isCashNotEnoughPopup = isCash;
        if (mustStay) App.Current.Get<MenuScene>().Add(new OutOfCoinsNote(leadsToStore: false));
        else if (PopupPriority.Instance is { HasOpen: true }) App.Current.Root.Add(new OutOfCoinsNote(leadsToStore: true));
        else
        {
            const MainMenuUIPanelState panel = MainMenuUIPanelState.PanelNotEnoughCoin;
            LoadUnloadOnlineModePannel.GetInstance()?.OnlineTransitionToState(panel, AnimationType.LEFTENTRY);
        }
    }

    /// <summary>To the coins in the store, or to the cash, whichever is missing.</summary>
    internal static void GoToStore()
    {
        GameManager.Instance._ShowCashStore = GameManager.Instance.isCashNotEnoughPopup;
        var menu = App.Current.Get<LoadUnloadOnlineModePannel>();
        menu.OnlineTransitionToState(MainMenuUIPanelState.Store, isblackBgOn: false, argFlash: true);
    }
}
