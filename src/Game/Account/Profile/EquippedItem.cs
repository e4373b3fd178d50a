using Material.Icons;

namespace Strivane.Game;

/// <summary>The striker or the pucks in use; a striker also shows what it can do. A tap leads to the others of its kind.</summary>
public sealed class EquippedItem : Button
{
    static readonly string[] Rarities = ["_COMMON", "_RARE", "_EPIC"];

    readonly EquipmentItemType kind;
    readonly PuckPicture picture;
    readonly Label inventoryItemtxt, typetxt;
    readonly StrikerAttributes? attributes;

    public EquippedItem(string name, EquipmentItemType kind, bool isOwn = true) : base(name)
    {
        this.kind = kind;
        Interactable = isOwn;
        Add(new Surface("Ground"));
        Add(picture = new PuckPicture("puck-white"));
        Add(inventoryItemtxt = new Label("Title") { Style = Letter.PlayerName, Color = Palette.Ivory });
        Add(typetxt = new Label("Type") { Style = Letter.Caption, Color = Palette.Muted });
        Add(new Icon("Chevron", MaterialIconKind.ChevronRight)
        {
            Active = isOwn,
            Color = Palette.Muted,
            Place = Place.TopRight(-44, -52, 44, 44),
        });
        if (kind == EquipmentItemType.STRIKER)
        {
            picture.Place = Place.Box(32, 20, 92, 92);
            inventoryItemtxt.Place = Place.Box(152, 20, 430, 50);
            typetxt.Place = Place.Box(152, 68, 430, 40);
            Add(attributes = new(Palette.Muted) { Place = Place.Box(32, 130, 530, StrikerAttributes.Tall) });
            return;
        }
        picture.Place = Place.Top(0, -88, 120, 120);
        inventoryItemtxt.Place = Place.BottomWide(82, 50, 16);
        typetxt.Place = Place.BottomWide(40, 40, 16);
        inventoryItemtxt.Align = typetxt.Align = Align.Center;
    }

    public void Show(int id)
    {
        var data = GameManager.Instance.dataManager;
        var item = Item(id);
        picture.Picture = kind == EquipmentItemType.STRIKER ? data.GetSpriteStriker(item.id) : data.GetSpritePuck(item.id);
        inventoryItemtxt.Text = item.title;
        typetxt.Text = Rarity(item.card);
        if (kind != EquipmentItemType.STRIKER) return;
        var upgrade = item.PreviousUpgrade() ?? new();
        ShowValues(item.level, upgrade.power, upgrade.aim, upgrade.time);
    }

    /// <summary>Another player's striker, as the server tells it.</summary>
    public void Show(int id, StrikerData striker)
    {
        picture.Picture = GameManager.Instance.dataManager.GetSpriteStriker(id);
        inventoryItemtxt.Text = striker.strikerInventoryItem;
        typetxt.Text = Rarity(striker.strikerType);
        ShowValues(striker.strikerLevel, striker.strikerPower, striker.strikerAim, striker.strikerTime);
    }

    static string Rarity(int card) => Phrase.Of(Rarities.ElementAtOrDefault(card) ?? Rarities[0]);

    void ShowValues(int level, int power, int aim, int time)
    {
        attributes!.Show(new() { power = power, aim = aim, time = time });
        typetxt.Text += " · " + Phrase.Of("_Level {0}", Math.Max(1, level));
    }

    EquipmentItemData Item(int id)
    {
        var catalogue = GameManager.Instance.dataManager.equipmentDataRoot.GetEquipmentData(kind)!;
        if (catalogue.Find(item => item.id == id) is { } equipped) return equipped;
        if (catalogue.Count > 0)
        {
            App.Log.Error($"You dont have {kind} of {id}");
            return catalogue[0];
        }
        // No catalogue has come yet: the game knows the names by itself.
        var builtIn = kind == EquipmentItemType.STRIKER ? ItemTable.BuiltIn.strikers : ItemTable.BuiltIn.pucks;
        var known = builtIn.ElementAtOrDefault(id) ?? builtIn[0];
        return new() { id = known.id, title = known.name };
    }
}
