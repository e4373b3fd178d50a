/*
 * Answers four calls about items: one lists them, the others buy, choose or upgrade one. Those
 * three start in Named, which turns the form's type and id into a catalogue entry and the player's
 * holding; they refuse by throwing, and change the player only after their checks. The catalogue
 * is common to all, while a player's own progress lies in his Items, where Keep and Grant replace
 * the whole Holding.
 */
namespace Strivane.Server;

/// <summary>The catalogue, and a player's dealings with it: buying, choosing, and raising a striker's level.</summary>
sealed class Equipment(GameServer server) : Feature(server)
{
    /// <summary>Avatars are chosen in the profile, and emojis in a match.</summary>
    static readonly Dictionary<ItemKind, Action<Player, int>> choices = new()
    {
        [ItemKind.Puck] = static (player, id) => player.Puck = id,
        [ItemKind.Frame] = static (player, id) => player.Frame = id,
        [ItemKind.Striker] = static (player, id) => player.Striker = id,
        [ItemKind.Trail] = static (player, id) => player.Trail = id,
    };

    static int Version => Tables.Read<int>("equipment", "d.version");

    public override void Open()
    {
        Post("/get_user_inventory/3", States);
        Post("/purchase_item/3", Purchase);
        Post("/equip_item/3", Equip);
        Post("/gacha/upgrade_user_striker", Upgrade);
    }

    /// <summary>Where a player stands with an item, as a game merges it into its catalogue.</summary>
    public static Standing StandingOf(Player player, ItemKind kind, int id)
    {
        var item = Item.Of(kind, id);
        var held = player.Holds(kind, id);
        // Of 5 videos with 2 watched, 3 are left. The floor of 0 holds even if the catalogue's
        // amount drops below what was already watched.
        var videosLeft = item.CurrencyType == Currency.Videos ? Math.Max(0, item.Amount - held.Videos) : -1;
        return new(id, held.Owned ? ItemState.Owned : item.State, held.Level, held.Cards, videosLeft);
    }

    static object States(Player player, Form form) => Enum.GetValues<ItemKind>().ToDictionary(
        kind => $"{kind}s".ToLowerInvariant(), kind => Item.All(kind).Select(item => StandingOf(player, kind, item.Id)).ToArray());

    static object Purchase(Player player, Form form)
    {
        var (kind, item, held) = Named(player, form);
        if (held.Owned) throw new Refused("already_owned");
        if (item is not { Active: 1, State: ItemState.OnSale, CurrencyType: <= Currency.Videos }) throw new Refused("not_for_sale");
        // A video is counted instead of charged, and the new holding goes back into held, because
        // the next line tests the raised count.
        if (item.CurrencyType == Currency.Videos) held = player.Keep(kind, item.Id, held with { Videos = held.Videos + 1 });
        else Charge(player, form, "equipment", new(item.CurrencyType, item.Amount));
        // Coins or cash open the item at once. With an Amount of 3 videos, two calls only count
        // and the third grants. Grant reads the holding anew, so the count must have been kept
        // before.
        if (item.CurrencyType != Currency.Videos || held.Videos >= item.Amount) player.Grant(kind, item.Id);
        return Answer(player, kind, item.Id);
    }

    object Equip(Player player, Form form)
    {
        var (kind, item, held) = Named(player, form);
        if (!held.Owned) throw new Refused("not_owned");
        var before = Worn();
        // Avatars and emojis have no entry in choices: the call then changes nothing and counts
        // for no goal, but is still answered.
        choices.GetValueOrDefault(kind)?.Invoke(player, item.Id);
        if (Worn() != before) Server.Get<Goals>().Count(player, new(DeedType.Equip, (int)kind));
        return Answer(player, kind, item.Id);

        (int, int, int, int) Worn() => (player.Puck, player.Frame, player.Striker, player.Trail);
    }

    object Upgrade(Player player, Form form)
    {
        var (kind, item, held) = Named(player, form);
        if (!held.Owned) throw new Refused("not_owned");
        // The list starts with the first level, so the held level is the index of the next one: at
        // level 1, index 1 gives level 2. At the top, or for an item without upgrades, nothing is
        // found.
        var next = item.Upgrades?.ElementAtOrDefault(held.Level) ?? throw new Refused("no_higher_level");
        if (held.Cards < next.CardRequired) throw new Refused("insufficient_cards");
        Charge(player, form, "upgrade", next.UpgradeCurrency);
        // Cards beyond the requirement stay: 12 held and 10 required leave 2 towards a later
        // level.
        player.Keep(kind, item.Id, held with { Level = held.Level + 1, Cards = held.Cards - next.CardRequired });
        Server.Get<Goals>().Count(player, new(DeedType.UpgradeStriker));
        return new { strikers = new[] { StandingOf(player, kind, item.Id) } };
    }

    static (ItemKind, Item, Holding) Named(Player player, Form form)
    {
        // Item.All uses this number as an index into its table names, so a kind added after Trail
        // needs a new bound here and a name there.
        var kind = (ItemKind)form.Int("type", min: 0, max: (int)ItemKind.Trail);
        var id = form.Int("id");
        return (kind, Item.Of(kind, id), player.Holds(kind, id));
    }

    // The game names the catalogue whose price its player has seen.
    static void Charge(Player player, Form form, string why, Price price)
    {
        if (form.Int("version", Version) != Version) throw new Refused("prices_changed");
        var isCash = price.CurrencyType == Currency.Cash;
        // Pay takes changes, coins first and cash second, so a price goes in negative: 500 coins
        // become -500 and 0.
        player.Pay(why, isCash ? 0 : -price.Amount, isCash ? -price.Amount : 0);
    }

    static object Answer(Player player, ItemKind kind, int id)
    {
        // Read after the change, so the answer shows the new state and the videos still left.
        var standing = StandingOf(player, kind, id);
        return new { type = kind, id, standing.state, standing.amount, coins = Live.Coins, cash = Live.Cash };
    }

    /// <summary>The amount is the videos still to watch, and -1 for an item that costs none.</summary>
    public sealed record Standing(int id, ItemState state, int level, int cardCount, int amount);
}
