using SkiaSharp;

namespace Strivane.Kit;

/// <summary>A place of the tab bar.</summary>
public sealed record Tab(string Name, string Text, Sign Sign);

/// <summary>The bar at the bottom of the main screens; a plate slides to the chosen tab.</summary>
public sealed class TabBar : Node
{
    /// <summary>What it takes of the screen's lower end.</summary>
    public const float Room = 176;

    const float Step = 216;

    readonly TabButton[] buttons;
    readonly Surface plate;
    readonly Box bar;

    public TabBar(string name, int chosen, params Tab[] tabs) : base(name)
    {
        Place = Place.BottomWide(Room / 2, Room);
        Add(bar = new Box("Bar") { Fill = Palette.TabBar, Radius = 44, Shadow = Palette.High, EdgeLight = Palette.PanelLight });
        var column = Add(new Node("Tabs") { Place = Place.Column() });
        column.Add(plate = new Surface("Plate", Palette.TabPlate) { Radius = 40, EdgeLight = Palette.PlateEdge });
        buttons = [.. tabs.Select(tab => column.Add(new TabButton(tab)))];
        foreach (var (i, button) in buttons.Index())
        {
            button.Place = Place.Box(Left(i), 0, Step, 176);
            button.Clicked.Add(this, () => Chosen.Raise(i));
        }
        Show(chosen);
    }

    /// <summary>A tab was tapped. Whoever opens its screen then calls <see cref="Show"/>.</summary>
    public Signal<int> Chosen { get; } = new();

    public int Selected { get; private set; }

    /// <summary>Where a badge or a hint can be hung.</summary>
    public Button this[int tab] => buttons[tab];

    public void Show(int tab)
    {
        Selected = tab;
        for (var i = 0; i < buttons.Length; i++) buttons[i].Choose(i == tab);
        plate.StopTweens();
        if (Visible) plate.MoveTo(PlateAt(tab).X, PlateAt(tab).Y, 0.25f);
        else plate.Place = PlateAt(tab);
    }

    // In a wide window the bar runs out at both sides, corners and all.
    protected override void OnArrange()
    {
        var beyond = Width > 1.2f * App.ColumnWidth ? -60 : -4;
        bar.Place = Place.Fill(beyond, 0, beyond, -24);
    }

    float Left(int tab) => (App.ColumnWidth - Step * buttons.Length) / 2 + Step * tab;
    Place PlateAt(int tab) => Place.Box(Left(tab) + 16, -22, 184, 172);

    sealed class TabButton : Button
    {
        readonly Icon icon;
        readonly Label label;

        public TabButton(Tab tab) : base(tab.Name)
        {
            Add(icon = new Icon("Icon", tab.Sign));
            Add(label = new Label("Text", tab.Text));
            Choose(false);
        }

        // Like the plate that slides here.
        protected override Contour Contour => new(new(16, 4, Width - 16, Height - 4), 40);

        public void Choose(bool chosen)
        {
            icon.Color = label.Color = chosen ? Palette.Ivory : Palette.Muted;
            icon.Place = chosen ? Place.Top(0, -42, 76, 76) : Place.Top(0, -58, 60, 60);
            label.Style = (chosen ? Letter.TabChosen : Letter.Tab).Centered;
            label.Place = Place.TopWide(chosen ? -109.4f : -112.4f, 40, 4);
        }
    }
}
