namespace Strivane.Game;

/// <summary>The one pack that costs less for a while, by this machine's clock.</summary>
public static class LimitedTimeOffer
{
    public static LimitedTimeOfferData? Pack => Listed.Find(static pack => pack.isActive == 1);

    public static bool IsRunning => GameUtility.IsPromotionRunning(GameUtility.GetPromotionEndDate());

    /// <summary>It runs, and its popup hasn't been seen within a day.</summary>
    public static bool IsDisplayed => GameUtility.IsPromotionDisplay(GameUtility.GetPromotionEndDate());

    public static string Remaining => GameUtility.GetRemainingTimeOfPromotionEnd(GameUtility.GetPromotionEndDate());

    static List<LimitedTimeOfferData> Listed => GameManager.Instance.StoreData.timeLimitedOffer;

    public static bool Is(string productId) => Listed.Exists(pack => pack.id == productId);

    /// <summary>A pack gives coins or cash; of one that names both, the carousel's card shows the cash.</summary>
    public static Goods GoodsOf(LimitedTimeOfferData pack, bool cashFirst = false)
    {
        var isCash = pack.coins.reward < 1 || (cashFirst && pack.cash.reward > 0);
        var goods = isCash ? new Goods("cash-5", Share.Cash(pack.cash.reward)) : new Goods("coins-5", Share.Coins(pack.coins.reward));
        return goods with { Deal = -pack.priceDiscount };
    }
}
