/*
 * Fills a shelf with one offer for each chest in the shop's configuration, or shows a note when
 * there are none. Fill runs at every showing and again when a configuration arrives, so the page
 * can open before the server has answered.
 */
namespace Strivane.Game;

/// <summary>The store's page of chests, each with all that it promises.</summary>
sealed class ChestWindow : Node
{
    readonly OfferShelf list;
    readonly EmptyNote none;

    public ChestWindow() : base("ChestWindow")
    {
        Add(list = new OfferShelf("Chests", ChestOffer.High, leastCard: 480) { Fades = true });
        Add(none = new EmptyNote("None", "chest-pro", "_No chests are on sale just now.") { Place = Place.Top(0, -20, 720, 0) });
    }

    protected override void OnWake() => GachaService.Instance.Events.PurchasableChestConfigResponse.Add(this, Fill);

    protected override void OnShow() => Fill();

    void Fill()
    {
        // Fill runs many times, and without this each chest would be put on the shelf again.
        list.Content.DestroyChildren();
        var chests = GachaService.Instance.pChestBoxConfig.d.chests;
        none.Active = chests.Count == 0;
        foreach (var chest in chests) list.Put(new ChestOffer(chest));
    }
}
