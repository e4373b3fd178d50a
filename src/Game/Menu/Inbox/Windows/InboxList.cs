namespace Strivane.Game.Inbox;

/// <summary>A window with a list of rows. It asks for its list when it has none, and keeps its rows until somebody else signs in.</summary>
public abstract class InboxList<T> : InboxWindow where T : InboxItem
{
    // Room for the shadows, and for the mark over the first row.
    const float Around = 24;

    readonly ScrollView view = new("ScrollView") { Fades = true, Place = Place.Fill(-Around, -Around, -Around, -Around) };
    readonly Column content;
    readonly QuietButton btnLoadMore = new("BtnLoadMore", "_Load more") { Active = false, Place = Place.At(0, 0, 420, 112) };
    List<T>? entries;

    protected InboxList(string name, string whenEmpty) : base(name, whenEmpty)
    {
        content = (Column)Insert(0, view).Content;
        content.Gap = 16;
        content.Padding = Around;
        content.Least = PanelInbox.Inside;
        content.Add(btnLoadMore).Clicked.Add(this, OnClickLoadMore);
    }

    public override float Tall => Rows == 0 ? base.Tall : content.Height - 2 * Around;

    /// <summary>How many rows come at a time.</summary>
    protected virtual int batchCount => int.MaxValue;

    /// <summary>The client's mark that somebody has signed in.</summary>
    protected abstract ref bool IsLogout { get; }

    int Rows => content.Children.Count - 1;

    public void OnClickLoadMore() => LoadCell();

    protected abstract void Ask();
    protected abstract InboxRow RowOf(T entry);

    /// <summary>The client has answered.</summary>
    protected void Take(List<T>? list)
    {
        if (IsLogout) Flush();
        entries = list;
        LoadCell();
    }

    protected override void OnShow()
    {
        if (IsLogout) Flush();
        loader.Active = entries == null;
        nodata.Active = entries is [];
        view.Offset = 0;
        if (entries == null) Ask();
    }

    void LoadCell()
    {
        var shown = Rows;
        var list = entries ?? [];
        foreach (var entry in list.Skip(shown).Take(batchCount)) content.Insert(Rows, RowOf(entry));
        loader.Active = false;
        nodata.Active = Rows == 0;
        btnLoadMore.Active = Rows < list.Count;
        content.FillsLastRow = btnLoadMore.Active; // alone in its row, the button stands in the middle
        if (shown > 0 && Rows > shown) view.ScrollTo(view.Furthest);
    }

    void Flush()
    {
        IsLogout = false;
        entries = null;
        btnLoadMore.Active = false;
        foreach (var row in content.Children.OfType<InboxRow>().ToArray()) row.Destroy();
    }
}
