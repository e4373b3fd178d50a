using SkiaSharp;

namespace Strivane.Kit;

/// <summary>A place of the tab bar.</summary>
public sealed record Tab(string Name, string Text, Sign Sign);

/// <summary>The bar at the foot of the main screens, or the rail at the left end of wide ones. A plate slides to the chosen tab.</summary>
public sealed class TabBar : Node
{
    /// <summary>What it takes of the screen's lower end, and of a wide one's left end.</summary>
    public const float Room = 176, Rail = 196;

    const float Step = 216, StepDown = 186, LowerDown = 8, PlateLeft = 14, PlateWidth = 192;

    readonly TabButton[] buttons;
    readonly Surface plate;
    readonly Box bar;
    readonly Node column;

    public TabBar(string name, int chosen, params Tab[] tabs) : base(name)
    {
        Place = Place.BottomWide(Room / 2, Room);
        Add(bar = new Box("Bar") { Fill = Palette.TabBar, Radius = 44, Shadow = Palette.High, EdgeLight = Palette.PanelLight });
        column = Add(new Node("Tabs") { Place = Place.Column() });
        column.Add(plate = new Surface("Plate", Palette.TabPlate) { Radius = 40, EdgeLight = Palette.PlateEdge });
        buttons = [.. tabs.Select(tab => column.Add(new TabButton(tab)))];
        foreach (var (i, button) in buttons.Index()) button.Clicked.Add(this, () => Chosen.Raise(i));
        Show(chosen);
    }

    /// <summary>A tab was tapped. Whoever opens its screen then calls <see cref="Show"/>.</summary>
    public Signal<int> Chosen { get; } = new();

    public int Selected { get; private set; }

    /// <summary>Where a badge or a hint can be hung.</summary>
    public Button this[int tab] => buttons[tab];

    bool IsRail => Height > Width;

    public void Show(int tab)
    {
        Selected = tab;
        foreach (var (i, button) in buttons.Index())
        {
            button.Choose(i == tab);
            button.Place = PlaceOf(i);
        }
        plate.StopTweens();
        if (Visible) plate.MoveTo(PlateAt(tab).X, PlateAt(tab).Y, 0.25f);
        else plate.Place = PlateAt(tab);
    }

    protected override void OnResize() => Arrange();

    protected override void OnArrange()
    {
        // In a wide window the bar runs out at both sides, corners and all; so does the rail at three.
        var beyond = Width > 1.2f * App.ColumnWidth ? -60 : -4;
        bar.Place = IsRail ? Place.Fill(-60, -60, 0, -60) : Place.Fill(beyond, 0, beyond, -24);
        bar.Radius = IsRail ? 0 : 44;
        column.Place = IsRail ? Place.At(0, 0, Rail, StepDown * buttons.Length) : Place.Column();
        foreach (var (i, button) in buttons.Index())
        {
            button.IsOnRail = IsRail;
            button.Place = PlaceOf(i);
        }
        plate.StopTweens();
        plate.Place = PlateAt(Selected);
    }

    float Left(int tab) => (App.ColumnWidth - Step * buttons.Length) / 2 + Step * tab;

    // On the rail the chosen one stands in the middle of its plate, which reaches out over the page.
    Place PlaceOf(int tab) => IsRail
        ? Place.Box(tab == Selected ? PlateLeft : 0, StepDown * tab + LowerDown, PlateWidth, StepDown)
        : Place.Box(Left(tab), 0, Step, Room);

    Place PlateAt(int tab) => IsRail
        ? Place.Box(PlateLeft, StepDown * tab + (StepDown - Room) / 2, PlateWidth, Room)
        : Place.Box(Left(tab) + 16, -22, 184, 172);

    sealed class TabButton : Button
    {
        readonly Icon icon;
        readonly Label label;
        bool isChosen;

        public TabButton(Tab tab) : base(tab.Name)
        {
            Add(icon = new Icon("Icon", tab.Sign));
            Add(label = new Label("Text", tab.Text));
            Choose(false);
        }

        /// <summary>There the chosen one stands in the middle of its plate; that of the bar reaches out above.</summary>
        public bool IsOnRail
        {
            get;
            set
            {
                field = value;
                Choose(isChosen);
            }
        }

        // Like the plate that slides here; on the rail a frame needs room beside it.
        protected override Contour Contour => new(SKRect.Inflate(new(0, 0, Width, Height), -Math.Max(12, (Width - 184) / 2), -4), 40);

        public void Choose(bool chosen)
        {
            isChosen = chosen;
            var lower = chosen && IsOnRail ? 20 : 0;
            icon.Color = label.Color = chosen ? Palette.Ivory : Palette.Muted;
            icon.Place = chosen ? Place.Top(0, -42 - lower, 76, 76) : Place.Top(0, -58, 60, 60);
            label.Style = (chosen ? Letter.TabChosen : Letter.Tab).Centered;
            label.Place = Place.TopWide((chosen ? -109.4f : -112.4f) - lower, 40, IsOnRail ? 10 : 4);
        }
    }
}
