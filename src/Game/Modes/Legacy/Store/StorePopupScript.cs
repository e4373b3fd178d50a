/*
 * Builds the window with its tabs and an empty scrolling list, then fills the list with rows when
 * the node starts. Each row gets its place in the pool and a reference back to the popup, and
 * reports a press through ScrollObjBtnClicked. A tab changes only currentState; the rows stay as
 * they are.
 */
namespace Strivane.Game.Modes.Legacy;

/// <summary>The old store: three tabs over a pool of rows. Nothing opens it, and nothing fills its rows.</summary>
public sealed class StorePopupScript : Node
{
    public enum TabStates { COINS, DIAMONDS, OFFERS }

    public readonly Label noOffersText;
    public readonly Node scrollViewContentRef;
    public TabStates currentState;
    public StorePopupScrollObj[] scrollPrefabs = [];
    /// <summary>
    /// Read when the rows are spawned in OnStart, as is the row factory below, so both must be set
    /// before then.
    /// </summary>
    public int scrollPrefabPoolSize = 10;
    public Func<StorePopupScrollObj> scrollPrefabReference = static () => new();

    public StorePopupScript() : base("StorePopup")
    {
        Add(new Dim());
        var popup = Add(new Popup("Window", "_Store"));
        var tabs = popup.Body.Add(new SegmentedSwitch("Tabs", "_Coins", "_Diamonds", "_Offers") { Place = Place.TopWide(0, 96) });
        var list = popup.Body.Add(new Node("Scroll View") { Place = Place.TopWide(0, 940) });
        var rows = new Column("Content") { Gap = 20, Padding = 12 };
        scrollViewContentRef = list.Add(new ScrollView("Viewport", content: rows) { Fades = true }).Content;
        list.Add(noOffersText = new Label("NoOffersText", "_No offers right now")
        {
            Style = Letter.Row.Centered,
            Color = Palette.Muted,
            Active = false,
        });
        // The order must match the labels of the switch, because the chosen tab's number is the
        // index here: 1 runs OnDiamondsClick.
        Action[] clicks = [OnCoinsClick, OnDiamondsClick, OnOffersClick];
        tabs.Chosen.Add(this, tab => clicks[tab]());
        popup.Close!.Clicked.Add(this, OnBackClicked);
    }

    /// <summary>
    /// Adds rows without taking earlier ones away, so it is to run once for a popup.
    /// </summary>
    public void SpawnScrollprefabs()
    {
        // A negative size counts as 0, which leaves no rows and brings up the no-offers label.
        scrollPrefabs = new StorePopupScrollObj[Math.Max(0, scrollPrefabPoolSize)];
        for (var i = 0; i < scrollPrefabs.Length; i++)
        {
            var row = scrollViewContentRef.Add(scrollPrefabReference());
            row.index = i;
            row.storeScriptReference = this;
            scrollPrefabs[i] = row;
        }
        noOffersText.Active = scrollPrefabs.Length == 0;
    }

    public void OnCoinsClick() => currentState = TabStates.COINS;
    public void OnDiamondsClick() => currentState = TabStates.DIAMONDS;
    public void OnOffersClick() => currentState = TabStates.OFFERS;
    public void ScrollObjBtnClicked(int index) => App.Log.Info($"it sworking! {index}");

    /// <summary>Whoever has placed the popup takes it away.</summary>
    public void OnBackClicked() { }

    protected override void OnStart() => SpawnScrollprefabs();

    [Preview("older-store")]
    static Node Filled()
    {
        var screen = new Node();
        screen.Add(new Background());
        var store = screen.Add(new StorePopupScript());
        // The rows exist only after OnStart, so they are filled a moment later. Row 2 gets an
        // amount of 1500, a price of 13 and the flag, which needs a pool of at least three.
        store.After(0.1f, () =>
        {
            foreach (var row in store.scrollPrefabs)
            {
                row.leftBoxNumber.Text = Constant.ViewFormatPrize(500 * (row.index + 1));
                row.buttonNumber.Text = $"{5 + 4 * row.index}";
            }
            store.scrollPrefabs[2].SetBestDealFlag(true);
        });
        return screen;
    }
}
