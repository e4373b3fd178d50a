/*
 * Builds a popup about the player's last match once, in the constructor, and fills in the coins at
 * each showing. Subclasses supply the texts and may refine the window after the base OnShow has
 * run. The OK and close buttons both end in OnClickBack.
 */
namespace Strivane.Game;

/// <summary>Tells what became of a match while its player was somewhere else, and which coins that has brought him.</summary>
public abstract class LastGameNote : PriorityPanel
{
    readonly Well well;
    readonly Node board;
    readonly Label txtCoins;

    protected LastGameNote(string title, string text, string more = "")
    {
        Add(Window = new Popup("ImgBackground", title, Popup.Question));
        well = Window.Body.Add(new Well("Amount") { Place = Place.TopWide(0, 180) });
        var amount = well.Add(new Row { Gap = 18, Place = Place.At(0, 0, 0, 100) });
        amount.Add(new Image("Coin") { Picture = "coin", Place = Place.At(0, 0, 100, 100) });
        amount.Add(txtCoins = new Label("TxtCoins") { Style = Letter.Amount, Color = Palette.Coins, SnugTo = 560 });
        txtCoins.Place = Place.At(0, 0, 0, 100);
        Window.Body.Add(board = new Node("Picture") { Place = Place.TopWide(0, 280) })
            .Add(new Image("Board") { Picture = "board", Place = Place.At(0, 0, 280, 280) });
        Window.Say(text, more);
        var btnOk = new PrimaryButton("BtnOk", "_OK");
        Window.Body.Add(new ButtonRow(btnOk));
        btnOk.Clicked.Add(this, OnClickBack);
        Window.Close!.Clicked.Add(this, OnClickBack);
    }

    /// <summary>
    /// Read anew on each access, so a profile fetched after construction is what OnShow displays.
    /// </summary>
    protected static LastGame LastGame => GameManager.Instance.dataManager.PlayerProfileData.lastGame;

    protected Popup Window { get; }

    protected override void OnShow()
    {
        AdController.instance.HideBanner(AdType.RECTANGLE);
        // Either the amount or the picture shows, not both: 500 coins bring up the well, 0 coins
        // the board.
        well.Active = LastGame.coins > 0;
        board.Active = !well.Active;
        txtCoins.Text = Constant.ViewFormatPrize(LastGame.coins);
    }
}
