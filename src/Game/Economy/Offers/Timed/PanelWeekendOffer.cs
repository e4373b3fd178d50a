/*
 * Makes its cards anew at each showing, from WeekendOffers.OpenCards, and has two faces of which
 * one is active: the list and the reward sheet. A grant turns the list into the sheet, and OK
 * collects the grant and turns it back. A card that expires is removed, and the last one closes
 * the panel instead.
 */
namespace Strivane.Game;

/// <summary>Lists the timed offers that are open. It shows what a purchase has brought, and closes with its last card.</summary>
public sealed class PanelWeekendOffer : PriorityPanel
{
    readonly Popup list;
    readonly Image headingImg;
    readonly Column content;
    readonly OfferSheet rewardPanel;
    /// <summary>
    /// The grant on the reward sheet, kept from OnIapPurchase until OnClickOk collects it.
    /// </summary>
    StoreData data = new();

    public PanelWeekendOffer()
    {
        Add(list = new Popup("Offers", "_Big sale", ribbonHeight: 128) { Body = { Gap = 24 } });
        list.Body.Add(headingImg = new Image("HeadingImg") { Picture = "pack-weekend", Place = Place.At(0, 0, 400, 260) });
        list.Body.Add(content = new Column("Content")
        {
            Gap = 24,
            Least = OfferStrip.Least,
            FillsLastRow = true,
            Place = Place.TopWide(0, 0),
        });
        var rewardOkBtn = new PrimaryButton("BtnOk", "_OK");
        Add(rewardPanel = new OfferSheet("_It's yours!", rewardOkBtn) { Name = "RewardPanel", Active = false });
        list.Close!.Clicked.Add(this, ClosePopup);
        rewardPanel.Close!.Clicked.Add(this, OnClickOk);
        rewardOkBtn.Clicked.Add(this, OnClickOk);
    }

    bool HasCards => content.Children.Count > 0;

    protected internal override void OnClickBack()
    {
        // With the reward sheet up, back counts as OK, so the grant is collected before the list
        // returns.
        if (rewardPanel.Active) OnClickOk();
        else ClosePopup();
    }

    protected override void OnShow()
    {
        SessionManager.Instance.onEveryDayOfferPurchaseSuccessful.AddWhileShown(this, RefreshUI);
        SessionManager.Instance.delagateOnIAPPurchased.AddWhileShown(this, OnIapPurchase);
        if (GameManager.Instance.StoreData.weekendOffer.Count == 0) App.Log.Info("Offer failed to load store data!");
        SetupHeading();
        content.DestroyChildren();
        foreach (var card in WeekendOffers.OpenCards()) content.Add(card).OnOfferExpire.Add(this, HandleOnOfferExpire);
        FitCards();
        // Both faces are set at each showing, or a panel closed with the reward sheet up would
        // open on it again.
        list.Active = true;
        rewardPanel.Active = false;
        if (!HasCards) After(0, ClosePopup);
    }

    void SetupHeading()
    {
        var offer = GameManager.Instance.dataManager.appJSONData.offer;
        headingImg.Active = offer.showBigSaleImg == 1;
        list.Title = headingImg.Active || offer.headingText == "" ? "_Big sale" : offer.headingText;
    }

    /// <summary>
    /// Fills the cards that are there instead of making new ones, so their listeners for the expiry
    /// stay.
    /// </summary>
    void RefreshUI() => WeekendOffers.RefreshOfferUI(content);

    void HandleOnOfferExpire(string id)
    {
        // The last card stays in place while the panel closes; the next OnShow destroys it. Of two
        // or more, the first with this id goes.
        if (content.Children.Count == 1) ClosePopup();
        else content.Children.OfType<OfferUI>().FirstOrDefault(card => card.Id == id)?.Destroy();
        FitCards();
    }

    /// <summary>
    /// Two cards or more get the width TwoInPopup, and one or none gets 0, so it has to run after
    /// each change of the content.
    /// </summary>
    void FitCards() => list.WideWidth = content.Children.Count > 1 ? OfferStrip.TwoInPopup : 0;

    /// <summary>
    /// Called before the profile has the grant, so what is shown must come from the grant itself.
    /// </summary>
    void OnIapPurchase(StoreData grant)
    {
        data = grant;
        rewardPanel.Show(Goods.Granted(grant));
        list.Active = false;
        rewardPanel.Active = true;
        rewardPanel.PopIn(0.3f);
    }

    /// <summary>
    /// The list returns only in the callback given to Collect, together with the request for the
    /// currency.
    /// </summary>
    void OnClickOk() => rewardPanel.Collect(data, () =>
    {
        SessionManager.Instance.GetCurrency();
        list.Active = true;
        rewardPanel.Active = false;
    });

    void ClosePopup() => Close();
}
