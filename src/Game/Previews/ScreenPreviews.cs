/*
 * Builds a static popup scene for the gallery: a backdrop, a dim layer and a popup whose body
 * holds an amount and two buttons with no handlers attached.
 */
namespace Strivane.Game;

/// <summary>Whole screens made of nothing but the kit: they show how one is composed.</summary>
static class ScreenPreviews
{
    [Preview("kit-quit")]
    static Node Quit()
    {
        var screen = new Node("Quit");
        screen.Add(new Background());
        screen.Add(new Dim());
        // Add hands back the node it was given, so the popup, the well and the row can each be
        // kept and filled in turn.
        var popup = screen.Add(new Popup("Popup", "Leave the match?", Popup.Question));
        var entry = popup.Body.Add(new Well("Entry", 0.62f) { Place = Place.TopWide(0, 184) });
        var amount = entry.Add(new Row("Amount") { Gap = 20, Place = Place.At(0, 0, 0, 96) });
        amount.Add(new Image("Coin") { Picture = "coin", Place = Place.At(0, 0, 96, 96) });
        amount.Add(new Label("Text", "500") { Style = Letter.Amount, Color = Palette.Coins, SnugTo = 400, Place = Place.At(0, 0, 0, 96) });
        popup.Say("Your entry goes to Kabir.", "You are one puck ahead.");
        popup.Body.Add(new ButtonRow(new QuietButton("BtnLeave", "Leave"), new PrimaryButton("BtnStay", "Stay")));
        return screen;
    }
}
