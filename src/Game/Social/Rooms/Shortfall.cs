namespace Strivane.Game;

/// <summary>For a player who can't pay for a friend's table: a rescue if his purse is nearly empty, else the offers.</summary>
public static class Shortfall
{
    static GameManager Hub => GameManager.Instance;

    /// <summary>The price of the cheapest table.</summary>
    public static int Cheapest => Hub.dataManager.onlineLobbyRoot.d.values.FirstOrDefault()?.price ?? 0;

    /// <param name="argLobbyAmt">The fee; null where it isn't known.</param>
    /// <param name="rescueBelow">With fewer coins than this the server is asked for the rescue.</param>
    public static void CheckBankrupt(int? argLobbyAmt, int rescueBelow)
    {
        var data = Hub.dataManager;
        if (argLobbyAmt is { } fee) Hub.requiredAmtOnLobbyJoin = fee - data.GetCoins();
        if (data.GetCoins() >= rescueBelow || SessionManager.Instance.IsRescueUsedUp) OutOfCoinsPopup();
        else SessionManager.Instance.BankRuptAPI(isVideo: false, OnBankRuptCallback);
    }

    /// <summary>Leads to the offers at once.</summary>
    public static void Tell(int fee)
    {
        Hub.requiredAmtOnLobbyJoin = fee - Hub.dataManager.GetCoins();
        OutOfCoinsPopup();
    }

    /// <summary>False if the server grants none. Without its answer nobody knows what is missing: the next tap asks again.</summary>
    public static bool ShowRescue(Reply reply)
    {
        if (!reply.IsSettled) return true;
        if (!reply.Succeeded || reply.Read<BankruptResponse>() is not { d.reward: >= 0 } grant) return false;
        // It would wait behind an open popup, and the player's tap seem to have done nothing.
        PopupPriority.Instance!.WithdrawOpen();
        PopupPriority.Instance.bankruptResponse = grant;
        PopupPriority.Offer(10, PriorityPanelState.BankruptPanel);
        return true;
    }

    static void OutOfCoinsPopup()
    {
        if (GameUtility.IsInMenu) OutOfCoins.Tell((int)Hub.requiredAmtOnLobbyJoin);
        else Hub.toastMsg.ShowToast(Constant.strNotEnoughCoins);
    }

    static void OnBankRuptCallback(Reply reply)
    {
        if (!ShowRescue(reply) && (reply.Succeeded || GameUtility.IsInMenu)) OutOfCoinsPopup();
    }
}
