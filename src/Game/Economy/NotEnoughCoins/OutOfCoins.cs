namespace Strivane.Game;

/// <summary>Tells a player that his coins, or his cash, don't reach.</summary>
public static class OutOfCoins
{
    /// <summary>Leads to the panel that offers more. Where the player mustn't be led away, a popup only tells it.</summary>
    public static void Tell(int missing, bool isCash = false)
    {
        var hub = GameManager.Instance;
        hub.requiredAmtOnLobbyJoin = missing;
        hub.isCashNotEnoughPopup = isCash;
        if (!hub.isOutOfCoinPopUpOkButton)
        {
            const MainMenuUIPanelState panel = MainMenuUIPanelState.PanelNotEnoughCoin;
            LoadUnloadOnlineModePannel.GetInstance()?.OnlineTransitionToState(panel, AnimationType.LEFTENTRY);
            return;
        }
        hub.isOutOfCoinPopUpOkButton = false;
        App.Current.Get<MenuScene>().Add(new OutOfCoinsNote());
    }
}
