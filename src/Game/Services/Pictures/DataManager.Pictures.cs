/*
 * Maps item ids to picture names by position: an id is an index into the list of its kind. Each
 * list starts from the built-in table when first asked for, and the Set methods append to it, so
 * the order of those calls decides which id a new picture gets. Shop sprites, board textures and
 * prefabs are separate lists, and adding to one leaves the others as they were. The getters lean
 * on SafeList for ids out of range.
 */
namespace Strivane.Game;

// Pictures by item id, as names below assets/pictures. Downloaded content adds to the built-in ones.
public partial class DataManager
{
    public string spriteWhatNew = "update";
    public string spriteVipLobby = "lobby-vip";
    /// <summary>
    /// Index 0 is lobby-1 and index 9 is lobby-10; index 10 gives lobby-1 again.
    /// </summary>
    public SafeList<string> spriteLobby { get; } = [.. Enumerable.Range(1, 10).Select(number => $"lobby-{number}")];
    public List<string> spriteGameIcon { get; } = [];
    public IReadOnlyList<string> iconRs9Pack => SVResourceHandler.Instance.GetSpriteArray("Rs9Pack_Icons")!;

    public SafeList<string> spritePuck => Sprites(EquipmentItemType.PUCK)!;
    public SafeList<string> spriteFrame => Sprites(EquipmentItemType.FRAME)!;
    public SafeList<string> spriteStriker => Sprites(EquipmentItemType.STRIKER)!;
    public SafeList<string> spriteAvatar => Sprites(EquipmentItemType.AVATAR)!;
    public SafeList<string> spriteEmoji => Sprites(EquipmentItemType.EMOJI)!;
    public SafeList<string> spriteTrail => Sprites(EquipmentItemType.TRAIL)!;

    /// <summary>What lies on the board; the pictures of the shop serve there too.</summary>
    public SafeList<string> texturePuck => field ??= [.. ItemTable.BuiltIn.Pictures(EquipmentItemType.PUCK)];
    public SafeList<string> textureStriker => field ??= [.. ItemTable.BuiltIn.Pictures(EquipmentItemType.STRIKER)];

    public SafeList<string> prefabEmoji => field ??= [.. ItemTable.BuiltIn.Pictures(EquipmentItemType.EMOJI)];
    public SafeList<string> prefabSeason { get; } = [];

    readonly Dictionary<EquipmentItemType, SafeList<string>> sprites = [];

    /// <summary>
    /// The new picture's id is the count before the call: with 12 pictures it becomes 12. NONE has
    /// no list, so the picture is dropped.
    /// </summary>
    public void SetSprite(string picture, EquipmentItemType itemType) => Sprites(itemType)?.Add(picture);
    public void SetTexture(string texture, EquipmentItemType itemType) => Textures(itemType)?.Add(texture);
    public void SetPrefab(string template, PrefabType prefabType) => Prefabs(prefabType).Add(template);

    public int GetSpriteCount(EquipmentItemType itemType) => Sprites(itemType)?.Count ?? 0;
    public int GetTextureCount(EquipmentItemType itemType) => Textures(itemType)?.Count ?? 0;
    public int GetPrefabCount(PrefabType prefabType) => Prefabs(prefabType).Count;

    // An id from elsewhere may be newer than this game: it shows the first picture.
    public string GetSpriteFrame(int index) => spriteFrame[index];
    public string GetSpriteAvatar(int index) => spriteAvatar[index];
    public string GetSpritePuck(int index) => spritePuck[index];
    public string GetSpriteStriker(int index) => spriteStriker[index];
    public string GetSpriteTrail(int index) => spriteTrail[index];
    public string GetSpriteEmoji(int index) => spriteEmoji[index];
    public string GetSpriteLobby(int index) => spriteLobby[index];
    /// <summary>
    /// A newer emoji may have a sprite but no prefab yet. With 5 prefabs and 7 sprites, 6 gives the
    /// sprite at 6, and 9 gives the first sprite.
    /// </summary>
    public string GetPrefabEmoji(int index) => index < prefabEmoji.Count ? prefabEmoji[index] : spriteEmoji[index];
    /// <summary>
    /// This list starts empty, and reading an empty SafeList throws, so a prefab has to be added
    /// first.
    /// </summary>
    public string GetPrefabSeason(int index) => prefabSeason[index];
    public string GetStrikerTexture(int index) => textureStriker[index];
    public string GetPuckTexture(int index) => texturePuck[index];

    public void SetPlayerImg(int imageId, Image image) => image.Picture = GetSpriteAvatar(imageId);

    public string? GetMoreGameIcon(string key) => spriteGameIcon.Find(icon => icon == key);

    /// <summary>
    /// Null for NONE only, which is why the properties above can rule null out. Later calls return
    /// the same list, additions included.
    /// </summary>
    SafeList<string>? Sprites(EquipmentItemType kind)
    {
        if (kind == EquipmentItemType.NONE) return null;
        if (!sprites.TryGetValue(kind, out var pictures))
            sprites[kind] = pictures = [.. ItemTable.BuiltIn.Pictures(kind)];
        return pictures;
    }

    /// <summary>
    /// Other kinds have no textures: SetTexture ignores them and GetTextureCount answers 0.
    /// </summary>
    SafeList<string>? Textures(EquipmentItemType kind) => kind switch
    {
        EquipmentItemType.PUCK => texturePuck,
        EquipmentItemType.STRIKER => textureStriker,
        _ => null,
    };

    SafeList<string> Prefabs(PrefabType kind) => kind == PrefabType.SEASON ? prefabSeason : prefabEmoji;

    /// <summary>The kinds of animated content.</summary>
    public enum PrefabType
    {
        EMOJI,
        SEASON,
    }
}
