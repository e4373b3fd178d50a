namespace Strivane.Game;

/// <summary>The picture of a closed chest.</summary>
public sealed class UIGachaChestType(string name) : Image(name)
{
    static readonly string[] names = ["_BRONZE", "_SILVER", "_GOLD", "_HANDCRAFTED", "_CRYSTAL", "_PLATINUM", "_DIAMOND"];

    /// <summary>A type that is newer than this game looks like the first.</summary>
    public static ChestType Known(int chestType) => Enum.IsDefined((ChestType)chestType) ? (ChestType)chestType : ChestType.BRONZE;

    public static string NameOf(ChestType type) => names[(int)type];
    public static Picture PictureOf(ChestType type) => $"chest-{type}".ToLowerInvariant();

    public void Init(int chestType) => Picture = PictureOf(Known(chestType));
}
