namespace Strivane.Game;

/// <summary>What a pack holds, as its popup or its strip shows it.</summary>
public sealed record Goods(string Picture, params IReadOnlyList<Share?> Parts)
{
    /// <summary>By how many percent it gives more or, below 0, costs less.</summary>
    public int Deal { get; init; }

    public IEnumerable<Share> Amounts => Parts.OfType<Share>().Where(static part => !part.IsItem);
    public IEnumerable<Share> Items => Parts.OfType<Share>().Where(static part => part.IsItem);

    /// <summary>What a purchase has really brought.</summary>
    public static Goods Granted(StoreData grant) => new(
        PictureOf(grant),
        Share.Coins(grant.earnedCoins),
        Share.Cash(grant.earnedCash),
        Share.NoAds(grant.noAds == 1 && !SessionManager.Instance.HadPreviouslyPurchasedNoAds),
        Share.Item(EquipmentItemType.PUCK, grant.puck),
        Share.Item(EquipmentItemType.FRAME, grant.frame));

    static string PictureOf(StoreData grant) => (grant.earnedCoins, grant.earnedCash) switch
    {
        ( > 0, > 0) => "pack-combo",
        ( > 0, _) => "coins-5",
        (_, > 0) => "cash-4",
        _ => "gift-box-open",
    };
}
