/*
 * Shows the goods of the last grant held by SessionManager, under the low-price pack's picture.
 * Leaving by the back key reads that grant again for the coins and cash that fly, so it must stay
 * unchanged until then.
 */
using State = Strivane.Game.MainMenuUIPanelState;

namespace Strivane.Game;

/// <summary>Shows what the low-price pack has brought, and leads back to where it was bought.</summary>
public sealed class Rs10PurchaseSuccessfull : MenuPanel
{
    readonly OfferSheet sheet;
    Petals? petals;

    public Rs10PurchaseSuccessfull()
    {
        var btnOk = new PrimaryButton("BtnOk", "_OK");
        Add(sheet = new OfferSheet("_It's yours!", btnOk));
        btnOk.Clicked.Add(this, OnClickBack);
        sheet.Close!.Clicked.Add(this, OnClickBack);
    }

    static StoreData Grant => SessionManager.Instance.StoreClass.d;

    protected override void OnShow()
    {
        sheet.Show(Goods.Granted(Grant) with { Picture = StarterPacks.LowPricePicture });
        sheet.PopIn(0.3f);
        Add(petals = new Petals());
        Cue.Bought.Play();
    }

    /// <summary>
    /// Each showing adds new petals, so they would pile up if hiding didn't destroy them.
    /// </summary>
    protected override void OnHide() => petals?.Destroy();

    protected override void OnBackKey()
    {
        // Only the store is returned to; a panel opened from anywhere else leads to the main menu.
        var from = Navigator.OpenedFrom(State) == State.Store ? State.Store : State.MainMenuScreen;
        Navigator.OnlineTransitionToState(from, isblackBgOn: false, argFlash: true);
        sheet.Fly(Grant.earnedCoins, Grant.earnedCash);
    }
}
