/*
 * Maps an item's index to a picture name, with one growing list for each kind of item. Sprites
 * fills a list from the built-in table when its kind is first asked for, and SetSprite, SetTexture
 * and SetPrefab append downloaded names behind those. Textures and emoji templates begin as copies
 * of the sprite lists, taken on first use, and from then on grow separately. The getters go
 * through At, which answers an unknown index with the first picture. Order matters throughout,
 * because a name's place in its list is its index.
 */
namespace Strivane.Game;

// Pictures by item id, as names below assets/pictures. Downloaded content adds to the built-in ones.
public partial class DataManager
{
    public string spriteWhatNew = "update";
    public string spriteVipLobby = "lobby-vip";
    /// <summary>
    /// Range takes a start and a count, so this gives "lobby-1" to "lobby-10", and index 0 is
    /// "lobby-1".
    /// </summary>
    public List<string> spriteLobby { get; } = [.. Enumerable.Range(1, 10).Select(number => $"lobby-{number}")];
    public List<string> spriteGameIcon { get; } = [];
    public string[] iconRs9Pack { get; } = ["pack-starter", "pack-no-ads", "pack-combo"];

    /// <summary>
    /// The "!" holds because Sprites returns null for NONE alone. The caller gets the live list, so
    /// whatever it adds or removes changes what the getters find.
    /// </summary>
    public List<string> spritePuck => Sprites(EquipmentItemType.PUCK)!;
    public List<string> spriteFrame => Sprites(EquipmentItemType.FRAME)!;
    public List<string> spriteStriker => Sprites(EquipmentItemType.STRIKER)!;
    public List<string> spriteAvatar => Sprites(EquipmentItemType.AVATAR)!;
    public List<string> spriteEmoji => Sprites(EquipmentItemType.EMOJI)!;
    public List<string> spriteTrail => Sprites(EquipmentItemType.TRAIL)!;

    /// <summary>What lies on the board; the pictures of the shop serve there too.</summary>
    public List<string> texturePuck => field ??= [.. spritePuck];
    public List<string> textureStriker => field ??= [.. spriteStriker];

    public List<string> prefabEmoji => field ??= [.. spriteEmoji];
    public List<string> prefabSeason { get; } = [];

    /// <summary>
    /// Filled by Sprites one kind at a time. Read it through that method, since a kind nobody has
    /// asked for yet has no entry here.
    /// </summary>
    readonly Dictionary<EquipmentItemType, List<string>> sprites = [];

    /// <summary>
    /// A picture for NONE is dropped silently. One for a puck or striker reaches the board's list
    /// only if that list hasn't been copied yet; afterwards SetTexture must add it there.
    /// </summary>
    public void SetSprite(string picture, EquipmentItemType itemType) => Sprites(itemType)?.Add(picture);
    /// <summary>
    /// Only pucks and strikers have textures. Any other kind is ignored without an error, and
    /// GetTextureCount gives 0 for it.
    /// </summary>
    public void SetTexture(string texture, EquipmentItemType itemType) => Textures(itemType)?.Add(texture);
    public void SetPrefab(string template, PrefabType prefabType) => Prefabs(prefabType).Add(template);

    public int GetSpriteCount(EquipmentItemType itemType) => Sprites(itemType)?.Count ?? 0;
    public int GetTextureCount(EquipmentItemType itemType) => Textures(itemType)?.Count ?? 0;
    public int GetPrefabCount(PrefabType prefabType) => Prefabs(prefabType).Count;

    public string GetSpriteFrame(int index) => At(spriteFrame, index);
    public string GetSpriteAvatar(int index) => At(spriteAvatar, index);
    public string GetSpritePuck(int index) => At(spritePuck, index);
    public string GetSpriteStriker(int index) => At(spriteStriker, index);
    public string GetSpriteTrail(int index) => At(spriteTrail, index);
    public string GetSpriteEmoji(int index) => At(spriteEmoji, index);
    /// <summary>
    /// With the ten built-in lobbies, index 9 gives "lobby-10", while 10 and -1 both fall back to
    /// "lobby-1".
    /// </summary>
    public string GetSpriteLobby(int index) => At(spriteLobby, index);
    public string GetPrefabEmoji(int index) => At(prefabEmoji, index);
    /// <summary>
    /// The season list starts empty, and the fallback to the first entry needs one to exist. Add a
    /// template with SetPrefab, or check GetPrefabCount, before calling this.
    /// </summary>
    public string GetPrefabSeason(int index) => At(prefabSeason, index);
    public string GetStrikerTexture(int index) => At(textureStriker, index);
    public string GetPuckTexture(int index) => At(texturePuck, index);

    public void SetPlayerImg(int imageId, Image image) => image.Picture = GetSpriteAvatar(imageId);

    /// <summary>
    /// Unlike the getters by index, this has no fallback: a key that isn't in spriteGameIcon gives
    /// null, and the caller must handle it.
    /// </summary>
    public string? GetMoreGameIcon(string key) => spriteGameIcon.Find(icon => icon == key);

    // An id from elsewhere may be newer than this game: it shows the first picture.
    static string At(List<string> pictures, int index) => pictures[index >= 0 && index < pictures.Count ? index : 0];

    List<string>? Sprites(EquipmentItemType kind)
    {
        if (kind == EquipmentItemType.NONE)
            return null;
        // The spread makes a new list, so later additions stay out of the built-in table. It is
        // stored before it is returned, so the next call finds the same list with its additions.
        if (!sprites.TryGetValue(kind, out var pictures))
            sprites[kind] = pictures = [.. ItemTable.BuiltIn.Pictures(kind)];
        return pictures;
    }

    List<string>? Textures(EquipmentItemType kind) => kind switch
    {
        EquipmentItemType.PUCK => texturePuck,
        EquipmentItemType.STRIKER => textureStriker,
        _ => null,
    };

    List<string> Prefabs(PrefabType kind) => kind == PrefabType.SEASON ? prefabSeason : prefabEmoji;

    /// <summary>The kinds of animated content.</summary>
    public enum PrefabType
    {
        EMOJI,
        SEASON,
    }
}
