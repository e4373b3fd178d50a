namespace Strivane.Game;

/// <summary>A row of the list of countries.</summary>
public sealed class Country : Button
{
    readonly Box ground;
    readonly Image imgDisplay;
    readonly Label countryName;

    public Country() : base("Country")
    {
        IsPassage = true;
        Add(ground = new Box("Ground") { Radius = 28, BorderWidth = 3 });
        Add(imgDisplay = new Image("Flag") { Radius = 6, Place = Place.Left(50, 0, 56, 42) });
        Add(countryName = new Label("Name")
        {
            Style = Letter.Tapped.Wrapped with { LineHeight = 1.1f },
            Color = Palette.Ivory,
            Place = Place.Fill(96, 4, 12, 4),
        });
    }

    public int listIndex { get; private set; }

    public void Setup(int index, bool isChosen)
    {
        listIndex = index;
        GameManager.Instance.LoadFlagDetails(index, imgDisplay, countryName);
        ground.Fill = isChosen ? Palette.InUse : Palette.Well.Fade(0.5f);
        ground.Border = isChosen ? Palette.TealLine : null;
    }

    protected override void OnStateChanged() => Alpha = Down ? 0.7f : 1;
}
