namespace Strivane.Game;

/// <summary>Tells a player that his coins, or his cash, don't reach.</summary>
public static class OutOfCoins
{
    /// <summary>Leads to the panel that offers more.</summary>
    public static void Tell(int missing, bool isCash = false)
    {
        var hub = GameManager.Instance;
        hub.requiredAmtOnLobbyJoin = missing;
        hub.isCashNotEnoughPopup = isCash;
        LoadUnloadOnlineModePannel.GetInstance()?.OnlineTransitionToState(MainMenuUIPanelState.PanelNotEnoughCoin, AnimationType.LEFTENTRY);
    }
}
