/*
 * Adds a picture and a line of text to a popup it is given, and fills them in Show from two fields
 * of GameManager. OutOfCoins.Tell sets those fields before it opens a note or the panel, so Show
 * has to run after that.
 */
namespace Strivane.Game;

/// <summary>What a popup says of coins, or of cash, that don't reach.</summary>
sealed class MissingMoney
{
    readonly Popup popup;
    readonly Image picture;
    readonly Label txtCoins;

    public MissingMoney(Popup popup)
    {
        this.popup = popup;
        var well = popup.Body.Add(new Well { Place = Place.TopWide(0, 300) });
        well.Add(new Box("Glow") { Fill = Palette.LampGlow, Place = Place.At(0, 0, 520, 300) });
        well.Add(picture = new Image("Picture") { Place = Place.At(0, 16, 320, 270) });
        popup.Body.Add(txtCoins = new Label("TextMessage")
        {
            Style = Letter.AccountName.Centered,
            Color = Palette.Ivory,
            Place = Place.TopWide(0, 56),
        });
    }

    public void Show()
    {
        var hub = GameManager.Instance;
        var (title, message, shown) = hub.isCashNotEnoughPopup
            ? ("_NOT ENOUGH CASH", "_cash {0}", "cash-2")
            : ("_NOT ENOUGH COIN", "_coins {0}", "coins-2");
        // Both users create their popup with the coin title, so missing cash is named rightly only
        // once this has run.
        popup.Title = title;
        picture.Picture = shown;
        txtCoins.SetTerm(message, Constant.ViewFormatPrize(hub.requiredAmtOnLobbyJoin));
    }
}
