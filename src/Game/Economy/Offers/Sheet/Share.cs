using SkiaSharp;

namespace Strivane.Game;

/// <summary>One part of a pack: an amount or an item. What a pack lacks is null.</summary>
public sealed record Share(string Name, string Picture, string Text, string Caption)
{
    public SKColor Color { get; init; } = Palette.Ivory;
    public bool IsItem { get; init; }

    /// <summary>The amount without the offer, and by how many percent it is more now.</summary>
    public string Regular { get; init; } = "";
    public int More { get; init; }

    static DataManager Data => GameManager.Instance.dataManager;

    public static Share? Coins(int reward, int regular = 0, int more = 0) => Amount("Coins", "coin", Palette.Coins, reward, regular, more);
    public static Share? Cash(int reward, int regular = 0, int more = 0) => Amount("Cash", "cash", Palette.Cash, reward, regular, more);
    public static Share? NoAds(bool has) => has ? new("NoAds", "pack-no-ads", "_No adverts", "_For good") { IsItem = true } : null;

    /// <summary>A puck or a frame.</summary>
    public static Share? Item(EquipmentItemType kind, int id) => Data.equipmentDataRoot.GetEquipmentOnId(kind, id) switch
    {
        null => null,
        var item when kind == EquipmentItemType.PUCK => new("Puck", Data.GetSpritePuck(id), item.title, "_Pucks") { IsItem = true },
        var item => new("Frame", Data.GetSpriteFrame(id), item.title, "_Frame") { IsItem = true },
    };

    /// <summary>The same, as long as the player doesn't have it.</summary>
    public static Share? NewItem(EquipmentItemType kind, int id) =>
        Data.equipmentDataRoot.GetEquipmentOnId(kind, id)?.state == EuipmentItemStatus.LOCKED ? Item(kind, id) : null;

    static Share? Amount(string name, string picture, SKColor color, int reward, int regular, int more)
    {
        if (reward <= 0) return null;
        return new(name, picture, Constant.ViewFormatPrize(reward), name == "Coins" ? "_Coins" : "_Cash")
        {
            Color = color,
            Regular = more > 0 ? Constant.ViewFormatPrize(regular) : "",
            More = more,
        };
    }
}
