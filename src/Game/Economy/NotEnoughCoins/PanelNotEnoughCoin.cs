using State = Strivane.Game.MainMenuUIPanelState;

namespace Strivane.Game;

/// <summary>Tells how many coins or how much cash is missing, and offers the way to the store.</summary>
public sealed class PanelNotEnoughCoin : Node
{
    readonly Popup popup;
    readonly Image picture;
    readonly Label txtCoins;
    readonly QuietButton btnBack = new("BtnBack", "_Not now");
    readonly PrimaryButton btnStore = new("BtnBuyNow", "_Store"), btnOk = new("BtnOkNow", "_OK");

    public PanelNotEnoughCoin()
    {
        Add(popup = new Popup("Panel", "_NOT ENOUGH COIN", Popup.Question));
        var well = popup.Body.Add(new Well { Place = Place.TopWide(0, 300) });
        well.Add(new Box("Glow") { Fill = Palette.LampGlow, Place = Place.At(0, 0, 520, 300) });
        well.Add(picture = new Image("Picture") { Place = Place.At(0, 16, 320, 270) });
        popup.Body.Add(txtCoins = new Label("TextMessage")
        {
            Style = Letter.AccountName.Centered,
            Color = Palette.Ivory,
            Place = Place.TopWide(0, 56),
        });
        popup.Body.Add(new ButtonRow(btnBack, btnStore, btnOk));
        foreach (var button in (Button[])[popup.Close!, btnBack, btnOk]) button.Clicked.Add(this, OnClickBack);
        btnStore.Clicked.Add(this, OnClickStore);
    }

    static GameManager Hub => GameManager.Instance;
    static LoadUnloadOnlineModePannel Navigator => App.Current.Get<LoadUnloadOnlineModePannel>();

    protected override void OnShow()
    {
        var (title, message, shown) = Hub.isCashNotEnoughPopup
            ? ("_NOT ENOUGH CASH", "_cash {0}", "cash-2")
            : ("_NOT ENOUGH COIN", "_coins {0}", "coins-2");
        popup.Title = title;
        picture.Picture = shown;
        txtCoins.SetTerm(message, Constant.ViewFormatPrize(Hub.requiredAmtOnLobbyJoin));
        CheckStateOkOrBuyNow(Hub.isOutOfCoinPopUpOkButton);
        Hub.isOutOfCoinPopUpOkButton = false;
        Navigator.DisplayEntryAnimation(AnimationType.LEFTENTRY, OnLoad);
    }

    protected override void OnHide() => EscHandeler.Instance?.OnClickBackOnline.Remove(OnClickBack);

    void CheckStateOkOrBuyNow(bool enableOk)
    {
        btnOk.Active = enableOk;
        btnStore.Active = !enableOk;
        btnBack.Active = !enableOk;
    }

    void OnLoad() => EscHandeler.Instance?.OnClickBackOnline.Add(this, OnClickBack);

    void OnClickBack() => Navigator.GoBackFrom(State.PanelNotEnoughCoin);

    void OnClickStore()
    {
        if (!Needs.Server()) return;
        Hub._ShowCashStore = Hub.isCashNotEnoughPopup;
        Navigator.OnlineTransitionToState(State.Store, isblackBgOn: false, argFlash: true);
    }

    [Preview("not-enough-coins")]
    static Node Preview() => MenuPreviews.Open(State.PanelNotEnoughCoin, before: static () => Hub.requiredAmtOnLobbyJoin = 1250);
}
