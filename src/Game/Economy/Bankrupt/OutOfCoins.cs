namespace Strivane.Game;

/// <summary>Tells a player that his coins, or his cash, don't reach.</summary>
public static class OutOfCoins
{
    /// <summary>Leads to the panel that offers more; where there is none, it only says how many are missing.</summary>
    public static void Tell(int missing, bool isCash = false)
    {
        var hub = GameManager.Instance;
        (hub.requiredAmtOnLobbyJoin, hub.isCashNotEnoughPopup) = (missing, isCash);
        if (Built.Has(MainMenuUIPanelState.PanelNotEnoughCoin))
            LoadUnloadOnlineModePannel.GetInstance()?.OnlineTransitionToState(MainMenuUIPanelState.PanelNotEnoughCoin, AnimationType.LEFTENTRY);
        else
            hub.toastMsg.ShowToast(LocalizationManager.Instance.GetTerm(isCash ? "_cash {0}" : "_coins {0}", Constant.ViewFormatPrize(missing)));
    }
}
