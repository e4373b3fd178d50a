using SkiaSharp;

namespace Strivane.Game;

/// <summary>How rare an item is, in the colour of its cards.</summary>
public sealed class RarityLabel : Label
{
    static readonly (string Term, SKColor Color, string Card)[] rarities =
    [
        ("_COMMON", Palette.Muted, "card-common"), ("_RARE", Palette.Rare, "card-rare"), ("_EPIC", Palette.Epic, "card-epic"),
    ];

    public RarityLabel() : base("TextCardName") => Style = Letter.Tab.Centered;

    /// <summary>The back of the item's cards.</summary>
    public static Picture CardOf(EquipmentItemData item) => Of(item).Card;

    public void Show(EquipmentItemData item)
    {
        if (!Enum.IsDefined((EuipmentCardStatus)item.card)) App.Log.Info("Argument Out Of Range for itemData.card");
        (Text, Color, _) = Of(item);
    }

    static (string Term, SKColor Color, string Card) Of(EquipmentItemData item) => rarities[Math.Clamp(item.card, 0, rarities.Length - 1)];
}
