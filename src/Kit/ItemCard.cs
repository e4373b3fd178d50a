using System.Diagnostics.CodeAnalysis;
using Material.Icons;

namespace Strivane.Kit;

/// <summary>What a card says about its item: the player has it, could buy it, uses it, or can't have it yet.</summary>
public enum ItemState { Owned, ForSale, InUse, Locked }

/// <summary>An item in a grid: picture, name, and what can be done with it.</summary>
public sealed class ItemCard : Button
{
    readonly CardFace face;
    readonly Box shade;
    readonly Image picture;
    readonly Label title;
    readonly Node foot;

    public ItemCard(string name, Picture picture, string title) : base(name)
    {
        Add(face = new CardFace());
        Add(shade = new Box("Shade") { Fill = Palette.SoftShade });
        Add(this.picture = new Image("Picture") { Picture = picture });
        Add(this.title = new Label("Name", title) { Style = Letter.CardTitle.Centered, Color = Palette.Ivory, Place = Place.TopWide(-208.6f, 44, 12) });
        Add(foot = new Node("Foot") { Place = Place.BottomWide(50, 64, 24) });
    }

    public ItemState State { get; private set; }

    /// <summary>The button of the present state, if it has one.</summary>
    public PushButton? Action { get; private set; }

    public float PictureSize { get; init; } = 154;

    /// <summary>The player has it: a button to use it.</summary>
    public PushButton ShowOwned(string use) => Show(ItemState.Owned, new QuietButton("BtnUse", use));

    /// <summary>It can be bought.</summary>
    public PushButton ShowPrice(Picture currency, string price) => Show(ItemState.ForSale, new SecondaryButton("BtnBuy", price) { Picture = currency, TextSize = 32 });

    public void ShowInUse(string text)
    {
        Show(ItemState.InUse, null);
        var row = foot.Add(new Row("Row") { Gap = 9, Place = Place.At(0, 0, 0, 44) });
        row.Add(new Icon("Tick", MaterialIconKind.Check) { Color = Palette.InUseText, Place = Place.At(0, 0, 36, 36) });
        row.Add(new Label("Text", text) { Style = Letter.TabChosen, Color = Palette.InUseText, SnugTo = 220, Place = Place.At(0, 0, 0, 44) });
    }

    /// <summary>It is out of reach: the condition says until when.</summary>
    public void ShowLocked(string condition)
    {
        Show(ItemState.Locked, null);
        foot.Add(new Label("Text", condition) { Style = Letter.Condition.Centered, Color = Palette.Muted, Place = Place.Fill() });
        foot.Add(new Disc("Lock", MaterialIconKind.Lock, 76, 42, Palette.Night.Fade(0.88f)) { Place = Place.Top(0, 139, 76, 76) });
    }

    protected override void OnArrange()
    {
        picture.Place = Place.Top(0, -24 - PictureSize / 2, PictureSize, PictureSize);
        shade.Place = Place.Top(6, -38 - PictureSize / 2, 1.12f * PictureSize, 1.12f * PictureSize);
    }

    [return: NotNullIfNotNull(nameof(action))]
    PushButton? Show(ItemState state, PushButton? action)
    {
        State = state;
        foot.DestroyChildren();
        Action = action == null ? null : foot.Add(action);
        face.Mood = state switch { ItemState.InUse => CardMood.Chosen, ItemState.Locked => CardMood.Locked, _ => CardMood.Plain };
        picture.Alpha = state == ItemState.Locked ? 0.38f : 1;
        shade.Active = state != ItemState.Locked;
        title.Color = state == ItemState.Locked ? Palette.Muted : Palette.Ivory;
        return action;
    }
}
