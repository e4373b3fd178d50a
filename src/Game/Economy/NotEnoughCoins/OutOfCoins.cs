namespace Strivane.Game;

/// <summary>Tells a player that his coins, or his cash, don't reach.</summary>
public static class OutOfCoins
{
    /// <summary>Leads to the panel that offers more, or only tells it, with an OK.</summary>
    public static void Tell(int missing, bool isCash = false)
    {
        var hub = GameManager.Instance;
        hub.requiredAmtOnLobbyJoin = missing;
        hub.isCashNotEnoughPopup = isCash;
        if (hub.isOutOfCoinPopUpOkButton)
        {
            hub.isOutOfCoinPopUpOkButton = false;
            App.Current.Get<MenuScene>().Add(new OutOfCoinsNote());
        }
        else LoadUnloadOnlineModePannel.GetInstance()?.OnlineTransitionToState(MainMenuUIPanelState.PanelNotEnoughCoin, AnimationType.LEFTENTRY);
    }
}
