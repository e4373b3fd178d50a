/*
 * Honours receipts of the store and pays the later days of an every-day offer. Purchase makes its
 * checks, stores the receipt as used and calls Grant, which changes the player and builds the
 * answer. Describe fills the profile, and pays through PayTheDay on the way. Both paths meet in
 * player.EveryDay: Grant starts the plan with its first day, PayTheDay moves it on or drops it,
 * and IsSpent tells when the offer may be bought again.
 */
using System.Globalization;
using System.Text.RegularExpressions;

namespace Strivane.Server;

/// <summary>Turns a receipt into what its product gives, once; and pays the further days of the every-day offer.</summary>
sealed partial class Purchases(GameServer server) : Feature(server)
{
    /// <summary>
    /// Told in place of a frame or puck if the product has none or nothing new was opened.
    /// </summary>
    const int None = -1;

    /// <summary>A receipt that has been honoured.</summary>
    sealed record Receipt(string Player, string Product, DateTime At);

    OfferWindows Windows => new(Server.Get<RemoteConfiguration>());

    public override void Open()
    {
        Post("/purchase", Purchase);
        Post("/get_starter_pack_list", static (_, _) => Tables.Read("starter-packs", "d"));
    }

    /// <summary>Adds what he has bought to a profile. Asking for it is what collects the day's share of the every-day offer.</summary>
    public void Describe(Dictionary<string, object?> profile, Player player)
    {
        // This must come first, as it may change or drop EveryDay, from which the days and the
        // claimed flag below are read.
        var share = PayTheDay(player);
        var days = player.EveryDay?.Days ?? 0;
        if (share != null)
        {
            var isCoins = share.Coins > 0;
            profile["weekendReward"] = new { reward = isCoins ? share.Coins : share.Cash, type = isCoins ? 0 : 1, days };
        }
        profile["wkOffDay"] = days;
        // It is 1 on the day of the purchase too, since Grant pays the first share and sets PaidOn
        // to that day.
        profile["wkOffClaimed"] = player.EveryDay?.PaidOn == Today ? 1 : 0;
        profile["iapStatus"] = player.IapStatus;
        profile["iapPacks"] = player.IapPacks;
        profile["strikerIapVersion"] = player.StrikerIapVersion;
        profile["showRefundPopup"] = player.ShowRefundPopup;
        // Cleared once told, so that a single profile carries the notice.
        player.ShowRefundPopup = false;
    }

    object Purchase(Player player, Form form)
    {
        var id = form.Text("product", longest: 128);
        var receipt = form.Text("receipt", longest: 128);
        var product = Product.Find(id) ?? throw No("The store doesn't have this product.");
        // The pattern lets at most ten digits through, so the parse below can't overflow, and even
        // 9999999999 seconds is a valid date, in the year 2286.
        if (ReceiptForm().Match(receipt) is not { Success: true } parts) throw No("This receipt can't be read.");
        // The text of the receipt is its key in the store, so it is spent for every player and
        // product, whoever sent it first.
        if (Store.Find<Receipt>(receipt) != null) throw No("This receipt has been used before.");

        // An offer that ended while the receipt was on its way is honoured.
        var paidAt = DateTime.UnixEpoch.AddSeconds(long.Parse(parts.Groups[1].ValueSpan, CultureInfo.InvariantCulture));
        var window = Windows.Of(product);
        // No window means on sale at any time. The receipt's own time helps only if it is past:
        // with a window until 12:00, a receipt from 11:59 still passes at 12:05, but one dated
        // ahead opens nothing.
        var isOnSale = window == null || window.IsOpenAt(Now) || (paidAt < Now && window.IsOpenAt(paidAt));
        if (!isOnSale) throw No("This offer is over.");
        if (Has(player, product)) throw No("You have this pack already.");
        // Stored after the last check, so a refused receipt isn't used up, and before the grant,
        // so that it can't be honoured twice.
        Store.Put(receipt, new Receipt(player.Id, id, Now));
        return Grant(player, product);
    }

    /// <summary>
    /// The first arm that fits decides, so their order matters: a low-price pack is refused once
    /// IapStatus has any digit, while other packs sold once look for their own. What fits no arm
    /// can be bought again and again.
    /// </summary>
    bool Has(Player player, Product product) => product switch
    {
        { Type: Product.LowPrice } => player.IapStatus != 0,
        { IapStatus: > 0 } => $"{player.IapStatus}".Contains($"{product.IapStatus}"),
        { Striker: >= 0 } => player.StrikerIapVersion == Windows.StrikerVersion,
        { Days: > 0 } => player.EveryDay is { } plan && !IsSpent(plan),
        _ => false,
    };

    object Grant(Player player, Product product)
    {
        player.Pay("store", product.Coins, product.Cash);
        player.NoAds = Math.Max(player.NoAds, product.NoAds);
        if (!player.IapPacks.Contains(product.Id)) player.IapPacks.Add(product.Id);
        // Appends the digit: 12 and then 3 gives 123, in which Has looks for a digit as text. This
        // works only while each pack's IapStatus is a single digit.
        if (product.IapStatus > 0) player.IapStatus = player.IapStatus * 10 + product.IapStatus;
        // The first share was paid with the coins and cash above, hence day 1. A product with Days
        // above 0 has a window in OfferWindows.Of, so the result isn't null.
        if (product.Days > 0) player.EveryDay = new(product.Id, 1, Today, Windows.Of(product)!.Start);
        return new
        {
            product = product.Id,
            type = product.Type,
            coins = Live.Coins,
            cash = Live.Cash,
            earnedCoins = product.Coins,
            earnedCash = product.Cash,
            noAds = player.NoAds,
            iapStatus = player.IapStatus,
            frame = GiveItem(player, ItemKind.Frame, product.Frame),
            puck = GiveItem(player, ItemKind.Puck, product.Puck),
            striker = product.Striker < 0 ? null : GiveCards(player, product),
            strikerIapVersion = player.StrikerIapVersion,
            wkOffDay = product.Days > 0 ? 1 : 0,
            sandbox = product.SandboxPucks == 0 ? null : GivePucks(player),
        };
    }

    static int GiveItem(Player player, ItemKind kind, int id) => id >= 0 && player.Grant(kind, id).Opened ? id : None;

    object GiveCards(Player player, Product product)
    {
        // Noting the version makes Has refuse this offer until the configuration brings another
        // version.
        player.StrikerIapVersion = Windows.StrikerVersion;
        var held = player.Grant(ItemKind.Striker, product.Striker, product.StrikerCards).Holding;
        return new { inventoryId = product.Striker, level = held.Level, cardCount = held.Cards, cardReceived = product.StrikerCards };
    }

    // The stock holds no more than one board's pucks.
    object GivePucks(Player player)
    {
        SandboxStock.Refill(player, Now);
        return Server.Get<SandboxStock>().Told(player);
    }

    // One share on each day that he comes: a missed day loses nothing.
    Product? PayTheDay(Player player)
    {
        var plan = player.EveryDay;
        if (plan == null) return null;
        // The local plan lives on, but a spent one has no product or no days left, so the next
        // test ends the method without paying.
        if (IsSpent(plan)) player.EveryDay = null;
        var product = Product.Find(plan.Product);
        // Days counts the shares already paid: for an offer of 3 days the purchase pays one and
        // two later days pay the rest.
        if (product == null || Clocks.IsHad(plan.PaidOn, Today) || plan.Days >= product.Days) return null;
        player.Pay("every-day offer", product.Coins, product.Cash);
        player.EveryDay = plan with { Days = plan.Days + 1, PaidOn = Today };
        return product;
    }

    /// <summary>All its days are paid and the offer has a new window, so it may be bought again.</summary>
    bool IsSpent(EveryDayPlan plan)
    {
        var product = Product.Find(plan.Product);
        // A plan that is paid in full is kept while its window lasts, as it is what makes Has
        // refuse a second purchase in the same window.
        return product == null || (plan.Days >= product.Days && Windows.Of(product)!.Start != plan.Window);
    }

    static Refused No(string why) => new(why) { Body = new { e = why } };

    // The second of the payment, and something unique.
    [GeneratedRegex(@"\A([0-9]{1,10})-[0-9a-z]{8,64}\z")]
    private static partial Regex ReceiptForm();
}
