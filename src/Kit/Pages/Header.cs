using Material.Icons;

namespace Strivane.Kit;

/// <summary>
/// The head of a screen: back button, title, and on the right what the screen puts there.
/// The button does what the back key does, on every screen that takes the key.
/// </summary>
public sealed class Header : Node
{
    readonly Label title;
    readonly Row right = new("Right") { Gap = 30, Place = Place.Right(-40, 0, 0, 84) };

    /// <summary>With <paramref name="purse"/> the title leaves the right end to the menu's coins and cash.</summary>
    public Header(string title, bool back = true, bool purse = false) : base("Header")
    {
        Place = Place.TopWide(-86, 84);
        if (back)
        {
            Add(Back = new IconButton("BtnBack", MaterialIconKind.ArrowLeft) { Place = Place.Left(82, 0, 84, 84) });
            Back.Clicked.Add(this, () => FindUp<ITakesBack>()?.OnClickBack());
        }
        Add(this.title = new Label("Title", title) { Style = Letter.ScreenTitle, Color = Palette.Ivory });
        Add(right);
        if (purse) AddRight(new Node("Purse") { Place = Place.At(0, 0, 448, 64) });
    }

    /// <summary>Null on the screens of the tab bar.</summary>
    public IconButton? Back { get; }

    public string Title { get => title.Text; set => title.Text = value; }

    /// <summary>Puts a pill or a button to the right end, after those that are there.</summary>
    public T AddRight<T>(T node) where T : Node
    {
        right.Add(node);
        Arrange();
        return node;
    }

    /// <summary>Puts something before all else at the right end.</summary>
    public T AddFirst<T>(T node) where T : Node
    {
        right.Insert(0, node);
        Arrange();
        return node;
    }

    protected override void OnArrange() => title.Place = Place.Fill(Back == null ? 44 : 148, 0, right.Width + 60, 0);
}
