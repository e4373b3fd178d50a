namespace Strivane.Game;

/// <summary>All countries with their flags; a tap picks one.</summary>
public sealed class CountryList : Dialog
{
    const float High = 1300, HighInWide = 900;

    readonly ListView<Country> list;
    readonly int marked;

    /// <param name="current">The country that is marked.</param>
    /// <param name="picked">Told the player's choice.</param>
    public CountryList(int current, Action<int> picked) : base("ScrollCountryList", "_Your country")
    {
        var hub = GameManager.Instance;
        var countries = hub.SpokenCountries.CountryDetails;
        var ids = countries.ConvertAll(hub.allCountries.IndexOf);
        marked = ids.IndexOf(current);
        Window.Body.Add(list = new ListView<Country>("List", MakeRow, (row, index) => row.Setup(ids[index], index == marked))
        {
            Columns = 2,
            NameOf = index => countries[index].CountryName,
            CellHeight = 92,
            Gap = 12,
            GapX = 12,
            Fades = true,
            Items = ids.Count,
            Place = Place.TopWide(0, High),
        });
        list.Content.IsPassage = true;
        Window.WideWidth = 1440;
        Window.Turned.Add(this, () => list.Height = Window.IsWide ? HighInWide : High);

        Country MakeRow()
        {
            var row = new Country();
            row.Clicked.Add(this, () =>
            {
                picked(row.listIndex);
                Close();
            });
            return row;
        }
    }

    protected override void OnStart() => list.Offset = list.OffsetOf(marked, below: 2 * (list.CellHeight + list.Gap));
}
