namespace Strivane.Game;

/// <summary>Tells how many coins came back from an online match that the server has called off.</summary>
public sealed class CoinsReturned : PriorityPanel
{
    readonly Label txtCoins;

    public CoinsReturned()
    {
        var popup = Add(new Popup("ImgBackground", "_Coins returned", Popup.Question));
        var well = popup.Body.Add(new Well("Amount") { Place = Place.TopWide(0, 180) });
        var amount = well.Add(new Row { Gap = 18, Place = Place.At(0, 0, 0, 100) });
        amount.Add(new Image("Coin") { Picture = "coin", Place = Place.At(0, 0, 100, 100) });
        amount.Add(txtCoins = new Label("TxtCoins") { Style = Letter.Amount, Color = Palette.Coins, SnugTo = 560 });
        txtCoins.Place = Place.At(0, 0, 0, 100);
        popup.Say("_Your last match was called off.", "_Its entry is back in your purse.");
        var btnOk = new PrimaryButton("BtnOk", "_OK");
        popup.Body.Add(new ButtonRow(btnOk));
        btnOk.Clicked.Add(this, OnClickBack);
        popup.Close!.Clicked.Add(this, OnClickBack);
    }

    protected override void OnShow()
    {
        AdController.instance.HideBanner(AdType.RECTANGLE);
        txtCoins.Text = $"{GameManager.Instance.dataManager.PlayerProfileData.lastGame.coins}";
    }

    [Preview("coins-returned")]
    static Node Preview()
    {
        GameManager.Instance.dataManager.PlayerProfileData.lastGame.coins = 500;
        return Opened(new CoinsReturned());
    }
}
