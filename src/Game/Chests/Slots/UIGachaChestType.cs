namespace Strivane.Game;

/// <summary>The picture of a closed chest.</summary>
public sealed class UIGachaChestType(string name) : Image(name)
{
    static readonly string[] names = ["_BRONZE", "_SILVER", "_GOLD", "_HANDCRAFTED", "_CRYSTAL", "_PLATINUM", "_DIAMOND"];

    /// <summary>A type that is newer than this game looks like the first.</summary>
    public static ChestType Known(int chestType) => Enum.IsDefined((ChestType)chestType) ? (ChestType)chestType : ChestType.BRONZE;

    public static string NameOf(ChestType type) => names[Array.IndexOf(Enum.GetValues<ChestType>(), type)];
    public static Picture PictureOf(ChestType type) => PictureOf($"{type}");

    /// <summary>By the name of a won chest or of one on sale.</summary>
    public static Picture PictureOf(string kind, bool isOpen = false) =>
        Picture.Find($"chest-{kind.ToLowerInvariant()}{(isOpen ? "-open" : "")}") ?? PictureOf("bronze", isOpen);

    public static string TitleOf(string kind)
    {
        var isKnown = Enum.TryParse<ChestType>(kind, out var type) && Enum.IsDefined(type);
        return Phrase.Of("_{0} chest", isKnown ? Phrase.Of(NameOf(type)) : Phrase.Say(kind));
    }

    /// <summary>The chest that a result shows. It opens on the main screen, so a tap is only noted.</summary>
    public void Init(int chestType, string id = "")
    {
        Picture = PictureOf(Known(chestType));
        DestroyChildren();
        Add(new Button("BtnChest") { Silent = true }).Clicked.Add(this, () => OnChestOpenClick(id));
    }

    void OnChestOpenClick(string mId) => App.Log.Info($"Chest Received by id {mId}");
}
