/*
 * A dialog that names the currency a pack lacks and by how much. The caller fills in the currency
 * and the amount first; each showing then writes them into the title, text, picture and count.
 * From there the player either closes it or goes on to the store panel.
 */
namespace Strivane.Game;

/// <summary>Tells how much is missing for a pack. Only the menu can lead on to the store.</summary>
public sealed class NotEnoughCurrency : ShopDialog
{
    /// <summary>
    /// This and missingCount must be set before the dialog is shown, for SetUI reads them only from
    /// OnShow.
    /// </summary>
    public PackCurrency currencyType;
    public int missingCount;

    readonly Image imgMissingCurrency;
    readonly Label txtMissingCount, txtInfo;
    readonly PrimaryButton btnBuyNow = new("BtnBuyNow", "_Buy now");

    public NotEnoughCurrency() : base("NotEnoughCurrency", "_NOT ENOUGH COINS")
    {
        var well = Window.Body.Add(new Well("ImgMissingBg") { Place = Place.TopWide(0, 152, 72) });
        var missing = well.Add(new Row("Row") { IsSentence = true, Gap = 20, Place = Place.At(0, 0, 0, 104) });
        missing.Add(imgMissingCurrency = new Image("ImgMissingCurrency") { Place = Place.At(0, 0, 104, 104) });
        txtMissingCount = new Label("TxtMissingCount")
        {
            Style = Letter.Amount,
            Color = Palette.Coins,
            SnugTo = 260,
            Place = Place.At(0, 0, 0, 104),
        };
        missing.Add(txtMissingCount);
        missing.Add(new Label("Text", "_missing")
        {
            Style = Letter.Subtitle,
            Color = Palette.Muted,
            SnugTo = 170,
            Place = Place.At(0, 0, 0, 104),
        });
        txtInfo = Window.Say("").FindDown<Label>()!;
        var close = new QuietButton("BtnOK", "_OK");
        Window.Body.Add(new ButtonRow(close, btnBuyNow));
        close.Clicked.Add(this, OnClickClose);
        btnBuyNow.Clicked.Add(this, OnClickBuyNow);
    }

    public void OnClickClose() => Close();

    public void OnClickBuyNow()
    {
        Active = false;
        GameManager.Instance._ShowCashStore = false;
        GameManager.Instance.isCashNotEnoughPopup = true;
        // Without an instance of the panel nothing opens, though the dialog is already hidden and
        // both flags are set.
        LoadUnloadOnlineModePannel.GetInstance()?.OnlineTransitionToState(MainMenuUIPanelState.Store, isblackBgOn: false, argFlash: true);
    }

    protected override void OnShow()
    {
        SetUI();
        base.OnShow();
    }

    void SetUI()
    {
        // Whatever isn't Cash is worded and pictured as coins.
        var isCash = currencyType == PackCurrency.Cash;
        Window.Title = isCash ? "_NOT ENOUGH CASH" : "_NOT ENOUGH COINS";
        txtInfo.Text = isCash ? "_Not enough cash to purchase power up" : "_Not enough coins to purchase power up";
        imgMissingCurrency.Picture = isCash ? "cash" : "coin";
        txtMissingCount.Text = Constant.ViewFormatPrize(missingCount);
        // Set at each showing, since one dialog may be shown in the menu and during a match; there
        // only OK remains.
        btnBuyNow.Active = GameUtility.IsInMenu;
    }
}
