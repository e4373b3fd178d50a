using State = Strivane.Game.MainMenuUIPanelState;

namespace Strivane.Game;

/// <summary>Offers the low-price pack.</summary>
public sealed class Rs10PanelScript : Node
{
    readonly BuyButton btnBuy = new(Palette.Primary) { TextSize = 56 };
    readonly StruckLabel txtRemovedValue = new("TxtRemovedValue", "", 38) { Color = Palette.OnMarigold, Alpha = 0.7f };
    readonly OfferSheet sheet;

    public Rs10PanelScript()
    {
        Add(sheet = new OfferSheet("_Welcome pack", btnBuy));
        btnBuy.AddToLine(txtRemovedValue, isFirst: true);
        sheet.Close!.Clicked.Add(this, OnClickBack);
    }

    static LoadUnloadOnlineModePannel Navigator => App.Current.Get<LoadUnloadOnlineModePannel>();

    protected override void OnShow()
    {
        SocketStarterPack.Instance.OnStarterPackPurchased.Add(this, StarterPackPurchased);
        EscHandeler.Instance?.OnClickBackOnline.Add(this, OnClickBack);
        SetPanelData();
        sheet.PopIn(0.3f);
    }

    protected override void OnHide()
    {
        App.Find<SocketStarterPack>()?.OnStarterPackPurchased.Remove(StarterPackPurchased);
        EscHandeler.Instance?.OnClickBackOnline.Remove(OnClickBack);
    }

    void SetPanelData()
    {
        var pack = StarterPacks.LowPrice;
        btnBuy.Active = pack != null;
        sheet.Line = pack == null ? "_No offers just now" : "";
        if (pack == null) return;
        sheet.Show(StarterPacks.GoodsOf(pack));
        txtRemovedValue.Text = $"{Phrase.Of("Rs")} {Constant.ViewFormatPrize(pack.packValue)}";
        btnBuy.Sell(pack.id);
    }

    void StarterPackPurchased() => Navigator.OnlineTransitionToState(State.Rs10PurchaseSuccessfull, isblackBgOn: false, argFlash: true);

    void OnClickBack()
    {
        if (Navigator._OnlineCurrState == State.Rs10Panel && !PopupPriority.Instance!._IapLoadingScreen.IsScreenOpen())
            Navigator.OnlineTransitionToState(State.MainMenuScreen, isblackBgOn: true, argFlash: false);
    }
}
