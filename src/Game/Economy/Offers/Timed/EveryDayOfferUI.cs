/*
 * Extends the offer card with a second state, chosen by the player's wkOffDay. At 0 the card sells
 * the offer; above 0 the buy button and the remaining time go, and a counter with a progress bar
 * takes their place. Setup fills both states from the server's entry, and a null entry leaves the
 * contents as they were.
 */
namespace Strivane.Game;

/// <summary>The card of the every-day offer. Once bought it counts the days, and stays though the offer itself is over.</summary>
public sealed class EveryDayOfferUI : OfferUI
{
    readonly Node activatedSection;
    readonly Label txtDaysClaimed;
    readonly ProgressBar days;

    public EveryDayOfferUI() : base("EveryDayOffer")
    {
        Add(activatedSection = new Node("Activated") { Active = false, Place = Place.Fill(292, 168, 32, 26) });
        activatedSection.Add(txtDaysClaimed = new Label("TxtDaysClaimed")
        {
            Style = Letter.Tapped,
            Color = Palette.Mint,
            Place = Place.TopWide(-22, 40),
        });
        activatedSection.Add(days = new ProgressBar("Days") { Place = Place.BottomWide(14, 20) });
    }

    static int Claimed => GameManager.Instance.dataManager.PlayerProfileData.wkOffDay;

    /// <summary>
    /// A claimed day keeps the card open whatever the base says about the offer.
    /// </summary>
    protected override bool IsOpen => Claimed > 0 || base.IsOpen;
    protected override string Remaining => Claimed > 0 ? "" : base.Remaining;

    public override void Setup(WeekendOffer? entry)
    {
        base.Setup(entry);
        if (entry == null) return;
        // Coins come first: cash is used only if the coin reward is 0 or less.
        var isCoins = entry.coins.reward > 0;
        var daily = isCoins ? entry.coins.reward : entry.cash.reward;
        Constant.EveryDayOfferMaxDays = entry.MAX_COUNT;
        // Show has to come before Detail is set, because it replaces Detail with the names of the
        // items, here none.
        Show(new("pack-weekend", DayOf(daily, isCoins)));
        // Multiplied as long, since an int could overflow: 500,000,000 a day for 7 days is
        // 3,500,000,000, above the int limit of 2,147,483,647.
        var total = Constant.ViewFormatPrize((long)daily * entry.MAX_COUNT);
        var worth = Phrase.Of("_Get worth of {0} {1}", total, Phrase.Say(isCoins ? "_coins" : "_cash"));
        Detail = $"{Phrase.Of("_{0} Days", entry.MAX_COUNT)} · {worth}";
        txtDaysClaimed.SetTerm("_{0}/{1} Days Claimed", $"{Claimed}", $"{entry.MAX_COUNT}");
        // Math.Max avoids a division by 0 when the entry has no days. With 3 of 7 claimed the
        // share is about 0.43.
        days.Share = (float)Claimed / Math.Max(1, entry.MAX_COUNT);
        activatedSection.Active = Claimed > 0;
        BtnPurchase.Active = Claimed < 1;
    }

    /// <summary>What each day brings.</summary>
    static Share? DayOf(int amount, bool isCoins)
    {
        var share = isCoins ? Share.Coins(amount) : Share.Cash(amount);
        // An amount of 0 or less has no share, so the card then shows no daily amount.
        if (share == null) return null;
        return share with { Text = Phrase.Of("_GET {0} {1}", share.Text, Phrase.Say(isCoins ? "_coins" : "_cash")) };
    }
}
