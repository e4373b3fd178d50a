/*
 * Builds a dialog that starts hidden and fills its body in order: three calls to Explain each add
 * a row with a picture and its text, then comes the OK button, which only closes the dialog.
 */
using Material.Icons;

namespace Strivane.Game.GOALS;

/// <summary>Explains the goals in three lines.</summary>
public sealed class GoalsInfo : Dialog
{
    public GoalsInfo() : base("GoalsInfo", "_How goals work")
    {
        Stays = true;
        Active = false;
        Window.Body.Gap = 24;
        Explain(new Image { Picture = "star-full" }, "_Finish goals to earn rewards and stars.");
        Explain(new Image { Picture = "chest-handcrafted" }, "_Collect stars to win a chest.");
        Explain(new Disc("Refresh", MaterialIconKind.Autorenew, 124, 78, Palette.Well), "_This button swaps a goal for another.");
        var btnOk = new PrimaryButton("BtnOk", "_OK");
        Window.Body.Add(new ButtonRow(btnOk));
        btnOk.Clicked.Add(this, Close);
    }

    void Explain(Node picture, string text)
    {
        // The name is taken before the row is added, so the count plus 1 is the row's own
        // position: with two children in the body, the next is Info3.
        var name = $"Info{Window.Body.Children.Count + 1}";
        var row = Window.Body.Add(new Surface(name, Palette.PanelChosen) { IsPassage = true, Place = Place.TopWide(0, 180) });
        row.Add(picture).Place = Place.Left(100, 0, 124, 124);
        row.Add(new Label("Text", text) { Style = Letter.Row.Wrapped, Color = Palette.Ivory, Place = Place.Fill(196, 16, 32, 16) });
    }
}
