using Material.Icons;

namespace Strivane.Game;

/// <summary>One tab of the friends' panel: a column of cells, a search above it if it has one, and a note for when it is empty.</summary>
public sealed class FriendList : Node
{
    const float Margin = 40, SearchHeight = 96, Gap = 24;

    readonly bool isSearched;
    readonly Label? nobodyFound;

    /// <param name="name">The node's name.</param>
    /// <param name="note">What stands there while it is empty.</param>
    /// <param name="besideSearch">The button beside its search field. A list with a button always has that field.</param>
    /// <param name="scroll">Makes its scroll view, if that isn't a plain one.</param>
    /// <param name="isSearched">It has a search field, even without a button.</param>
    public FriendList(string name, EmptyNote note,
        IconButton? besideSearch = null, Func<Node, ScrollView>? scroll = null, bool isSearched = false) : base(name)
    {
        Active = false;
        isSearched = isSearched || besideSearch != null;
        this.isSearched = isSearched;
        Content = new Column("Content") { Gap = 16, Padding = 8, Least = 800, LeavesFree = true };
        Add(View = scroll?.Invoke(Content) ?? new ScrollView("Viewport", content: Content));
        Content.Place = Content.Place with { Width = -2 * Margin };
        View.Fades = true;
        Add(Note = note).Active = false;
        Fold(isWide: false);
        if (!isSearched) return;
        Add(SearchRow = new Node("SearchPlayer"));
        SearchRow.Add(Search = new InputField("InputField", "_Search by name", MaterialIconKind.Magnify));
        Search.Place = besideSearch == null
            ? Place.TopWide(-8 - SearchHeight / 2, SearchHeight, Margin)
            : Place.TopWide(-8 - SearchHeight / 2, SearchHeight, Margin + (SearchHeight + Gap) / 2) with { X = -(SearchHeight + Gap) / 2 };
        Search.Field.Limit = 40;
        Add(nobodyFound = new Label("NobodyFound", "_Nobody has that name") { Style = Letter.Body.Centered, Color = Palette.Muted });
        nobodyFound.Place = Place.TopWide(-240, 52, Margin);
        nobodyFound.Active = false;
        if (besideSearch == null) return;
        SearchRow.Add(besideSearch);
        besideSearch.Place = Place.TopRight(-Margin - SearchHeight / 2, -8 - SearchHeight / 2, SearchHeight, SearchHeight);
    }

    public ScrollView View { get; }
    public Column Content { get; }
    public EmptyNote Note { get; }
    public InputField? Search { get; }

    /// <summary>The search field with its button.</summary>
    public Node? SearchRow { get; }

    /// <summary>In a wide window the search stands in the right half, beside the tabs.</summary>
    public void Fold(bool isWide)
    {
        View.Place = Place.Fill(0, isWide || isSearched ? SearchHeight + 8 + Gap : 0, 0, 0);
        const float Overlap = Margin - Page.Gap / 2;
        var right = Place.Fill() with { X = -Overlap / 2, Width = Overlap, AnchorMin = new(0.5f, 0) };
        SearchRow?.Place = isWide ? right : Place.Fill();
    }

    /// <summary>
    /// Opens with these players, those who are online first. While it is open, news change neither the search nor anybody's place: he
    /// may be under the pointer.
    /// </summary>
    public void Show<TCell>(CellPool<TCell, Buddy> pool, List<Buddy> players) where TCell : FriendCell, IListCell<Buddy>, new()
    {
        List<string> places = Active ? [.. pool.Cells.Select(static cell => cell.dataRef._id)] : [];
        pool.Fill(players.OrderBy(PlaceOf).ThenBy(static player => player.isOnline == 0));
        Note.Active = players.Count == 0;
        if (!Active) Search?.Text = "";
        Active = true;
        Filter(Search?.Text ?? "");

        int PlaceOf(Buddy player) => places.IndexOf(player._id) is >= 0 and var place ? place : places.Count;
    }

    /// <summary>Shows only the cells whose players' names hold the text.</summary>
    public void Filter(string text)
    {
        var cells = Content.Children.OfType<FriendCell>().ToArray();
        foreach (var cell in cells) cell.Filter(text);
        nobodyFound?.Active = cells.Any(static cell => cell.Activation) && !cells.Any(static cell => cell.Active);
    }

    public void ClearSearch()
    {
        Search?.Text = "";
        Filter("");
    }
}
