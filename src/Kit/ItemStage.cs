using Material.Icons;

namespace Strivane.Kit;

/// <summary>The chosen item on its wooden stand, with its values and the screen's main button beside it.</summary>
public sealed class ItemStage : Node
{
    const float Left = 430, FirstValue = 134, ValueStep = 43;

    readonly Image picture;
    readonly Label title;
    readonly Row head;
    readonly List<Node> values = [];
    Node? chip;

    public ItemStage(string name, Picture item, string title) : base(name)
    {
        Add(new Surface("Ground", Palette.Festive) { Radius = 44, EdgeLight = null });
        Add(new Image("Podium") { Picture = "podium" });
        Add(new Box("Light") { Radius = 44, EdgeLight = Palette.BrassLight.Fade(0.6f) });
        Add(new Box("Side") { Fill = Palette.ItemSide, Radius = 106, Place = Place.Box(111, 75, 212, 212) });
        Add(picture = new Image("Picture") { Picture = item, Place = Place.Box(102, 64, 220, 220) });
        Add(head = new Row("Head") { Gap = 26, Place = Place.Box(Left, 34, 0, 64) });
        head.Add(this.title = new Label("Title", title) { Style = Letter.ItemTitle, Color = Palette.Ivory, SnugTo = 360, Place = Place.At(0, 0, 0, 64) });
    }

    public void Show(Picture item, string title)
    {
        picture.Picture = item;
        this.title.Text = title;
    }

    /// <summary>A state beside the title; empty for none.</summary>
    public void ShowState(string text)
    {
        chip?.Destroy();
        chip = text.Length == 0 ? null : head.Add(new Chip("State", text, MaterialIconKind.Check));
    }

    public Pips AddValue(string text, int value)
    {
        var y = FirstValue + ValueStep * values.Count;
        var row = Add(new Node(text) { Place = Place.Box(Left, y - 22, 526, 44) });
        values.Add(row);
        row.Add(new Label("Text", text) { Style = Letter.Stat, Color = Palette.OnFestive, Place = Place.Box(0, 0, 112, 44) });
        return row.Add(new Pips("Pips", value) { Place = Place.Box(116, 0, 320, 44) });
    }

    /// <summary>The main button, below the values.</summary>
    public T AddButton<T>(T button) where T : PushButton
    {
        button.Place = Place.Box(Left, 260, 526, 84);
        return Add(button);
    }
}
