using State = Strivane.Game.MainMenuUIPanelState;

namespace Strivane.Game;

/// <summary>Shows what the low-price pack has brought, and leads back to where it was bought.</summary>
public sealed class Rs10PurchaseSuccessfull : Node
{
    readonly OfferSheet sheet;
    Petals? petals;

    public Rs10PurchaseSuccessfull()
    {
        var btnOk = new PrimaryButton("BtnOk", "_OK");
        Add(sheet = new OfferSheet("_It's yours!", btnOk));
        btnOk.Clicked.Add(this, OnClickOk);
        sheet.Close!.Clicked.Add(this, OnClickOk);
    }

    static StoreData Grant => SessionManager.Instance.StoreClass.d;

    protected override void OnShow()
    {
        sheet.Show(Goods.Granted(Grant) with { Picture = StarterPacks.LowPricePicture });
        sheet.PopIn(0.3f);
        Add(petals = new Petals());
        Cue.Bought.Play();
        EscHandeler.Instance?.OnClickBackOnline.Add(this, OnClickOk);
    }

    protected override void OnHide()
    {
        petals?.Destroy();
        EscHandeler.Instance?.OnClickBackOnline.Remove(OnClickOk);
    }

    void OnClickOk()
    {
        var navigator = App.Get<LoadUnloadOnlineModePannel>();
        var from = navigator.OpenedFrom(State.Rs10PurchaseSuccessfull) == State.Store ? State.Store : State.MainMenuScreen;
        navigator.OnlineTransitionToState(from, isblackBgOn: false, argFlash: true);
        sheet.Fly(Grant.earnedCoins, Grant.earnedCash);
    }
}
