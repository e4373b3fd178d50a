namespace Strivane.Game;

/// <summary>Every item's name and picture. An item's id is its position; ids travel and are stored, so the lists only ever grow.</summary>
public sealed class ItemTable
{
    public List<Item> pucks = [];
    public List<Item> strikers = [];
    public List<Item> frames = [];
    public List<Item> avatars = [];
    public List<Item> trails = [];
    public List<Item> emojis = [];
    public List<Item> gifts = [];

    public static ItemTable BuiltIn => Tables.Get<ItemTable>("tables/items");

    /// <summary>The built-in pictures of a kind, by item id. The last items may have none: theirs are downloaded.</summary>
    public IEnumerable<string> Pictures(EquipmentItemType kind) => (kind switch
    {
        EquipmentItemType.PUCK => pucks,
        EquipmentItemType.FRAME => frames,
        EquipmentItemType.STRIKER => strikers,
        EquipmentItemType.AVATAR => avatars,
        EquipmentItemType.EMOJI => emojis,
        EquipmentItemType.TRAIL => trails,
        _ => [],
    }).Select(item => item.picture).TakeWhile(picture => picture != "");
}

/// <summary>One item; a puck's other two pictures end in -black and -queen.</summary>
public sealed class Item
{
    public int id;
    public string name = "";
    public string picture = "";
}
