namespace Strivane.Server;

/// <summary>One entry of the catalogue, the same for all players.</summary>
/// <param name="Amount">The price, or the number of videos.</param>
/// <param name="Card">The rarity: common, rare, epic.</param>
/// <param name="CardRequired">The cards that open it.</param>
/// <param name="State">Where a newcomer stands with it.</param>
/// <param name="Upgrades">A striker's levels, the first one first.</param>
/// <param name="Spend">What an emoji costs each time that it is sent.</param>
public sealed record Item(int Id, string Title, int Active, int Card, int LobbyId, int CardRequired, Currency CurrencyType, int Amount,
    ItemState State, int Level, StrikerLevel[]? Upgrades, EmojiPrice? Spend)
{
    public static IReadOnlyList<Item> All(ItemKind kind) => Tables.Read<Item[]>("equipment", lists[(int)kind]);

    /// <summary>Refuses an id that the catalogue doesn't have.</summary>
    public static Item Of(ItemKind kind, int id) => All(kind).FirstOrDefault(item => item.Id == id) ?? throw new Refused("unknown_item");

    static readonly string[] lists = ["d.pucks", "d.frames", "d.strikers", "d.avatars", "d.emojis", "d.trails"];
}

public enum ItemState { Owned = 1, Locked, OnSale }

public enum Currency { Cash, Coins, Videos }

/// <summary>What a striker can do at a level, each from 0 to 100, and what reaching the level costs.</summary>
public sealed record StrikerLevel(int Level, int Power, int Aim, int Time, int CardRequired, Price UpgradeCurrency);

public sealed record Price(Currency CurrencyType, int Amount);

/// <summary>Type 0 is coins, any other cash.</summary>
public sealed record EmojiPrice(int Amt, int Type);
