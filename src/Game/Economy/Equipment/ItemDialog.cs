/*
 * Gives popups about a single item a common stage with picture, name and rarity. The constructor
 * builds the parts, and a derived dialog calls Show with the kind and the record before or
 * whenever the item changes.
 */
namespace Strivane.Game;

/// <summary>A popup that shows one item large, in lamp light.</summary>
public abstract class ItemDialog : Dialog
{
    protected ItemDialog(string name, string title) : base(name, title, Popup.Question)
    {
        var stage = Window.Body.Add(new Surface("BG", Palette.Festive) { Radius = 40, Place = Place.TopWide(0, 560) });
        // Added before the figure, so that the light lies behind it.
        stage.Add(new Box("Light") { Fill = Palette.LampLight, Place = Place.Top(0, -220, 620, 440) });
        stage.Add(Figure = new("Preview") { Place = Place.Top(0, -220, 330, 330) });
        stage.Add(ItemName = new("TextItemName")
        {
            Style = Letter.ItemTitle.Centered,
            Color = Palette.Ivory,
            Place = Place.BottomWide(112, 64, 24),
        });
        stage.Add(Caption = new() { Size = 32, Place = Place.BottomWide(56, 44, 24) });
    }

    protected ItemPicture Figure { get; }
    protected Label ItemName { get; }
    protected RarityLabel Caption { get; }

    protected void Show(EquipmentItemType kind, EquipmentItemData item)
    {
        Figure.Show(kind, item.id);
        ItemName.Text = item.title;
        Caption.Show(item);
    }
}
