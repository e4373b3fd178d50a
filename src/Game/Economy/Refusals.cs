namespace Strivane.Game;

/// <summary>What the player is told when the server won't sell him something.</summary>
static class Refusals
{
    static readonly Dictionary<string, string> reasons = new()
    {
        ["insufficient_coins"] = "_NOT ENOUGH COIN",
        ["insufficient_cash"] = "_NOT ENOUGH CASH",
        ["insufficient_cards"] = "_Not enough cards",
        ["prices_changed"] = "_The prices have changed",
        ["already_owned"] = "_You have this already",
        ["not_owned"] = "_You don't have this yet",
        ["not_for_sale"] = "_This isn't for sale",
        ["unknown_item"] = "_This isn't for sale",
        ["no_higher_level"] = "_Maxed!",
    };

    /// <summary>Tells why the server has said no; false if it hasn't.</summary>
    public static bool Tell(Reply reply)
    {
        if (reply.Status != NetworkConstant.responceErrorCode) return false;
        if (reasons.TryGetValue(reply.Read<PurchaseResponse>()?.m ?? "", out var reason)) GameManager.Instance.toastMsg.ShowToast(reason);
        return true;
    }
}
