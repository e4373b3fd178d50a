namespace Strivane.Server;

// What a player owns and uses.
public sealed partial class Player
{
    public int Puck { get; set; }
    public int Frame { get; set; }
    public int Striker { get; set; }
    public int Trail { get; set; }

    /// <summary>By kind and id, such as "striker3"; only where he has come beyond a newcomer.</summary>
    public Dictionary<string, Holding> Items { get; set; } = [];

    public Holding Holds(ItemKind kind, int id)
    {
        var item = Item.Of(kind, id);
        return Items.GetValueOrDefault(KeyOf(kind, id)) ?? new(item.State == ItemState.Owned, item.Level);
    }

    /// <summary>False for an id that the catalogue doesn't have.</summary>
    public bool Owns(ItemKind kind, int id) => Item.All(kind).Any(item => item.Id == id) && Holds(kind, id).Owned;

    public StrikerStats EquippedStriker()
    {
        var item = Item.Of(ItemKind.Striker, Striker);
        var level = item.Upgrades![Math.Clamp(Holds(ItemKind.Striker, Striker).Level, 1, item.Upgrades.Length) - 1];
        return new(item.Id, level.Level, item.Title, item.Card, level.Aim, level.Power, level.Time);
    }

    /// <summary>
    /// The one way to give an item, or so many <paramref name="cards"/> of it. Enough cards open it and are used up by that;
    /// a striker keeps what its further levels need. What spare cards are worth is the giver's matter.
    /// </summary>
    public Granted Grant(ItemKind kind, int id, int? cards = null)
    {
        var item = Item.Of(kind, id);
        var before = Holds(kind, id);
        var held = before.Cards + Math.Max(0, cards ?? 0);
        var opens = !before.Owned && (cards == null || (item.CardRequired > 0 && held >= item.CardRequired));
        if (opens && cards != null) held -= item.CardRequired;
        var firstLevel = item.Upgrades == null ? 0 : 1;
        var after = opens ? before with { Owned = true, Level = firstLevel } : before;
        var toOpen = after.Owned ? 0 : item.CardRequired;
        var toRise = item.Upgrades?.Skip(Math.Max(1, after.Level)).Sum(level => level.CardRequired) ?? 0;
        var kept = Math.Min(held, toOpen + toRise);
        return new(Keep(kind, id, after with { Cards = kept }), opens, held - kept);
    }

    internal Holding Keep(ItemKind kind, int id, Holding holding) => Items[KeyOf(kind, id)] = holding;

    static string KeyOf(ItemKind kind, int id) => $"{kind}{id}".ToLowerInvariant();
}
