/*
 * Shows the result of a match on one device, with buttons for menu, replay and sharing. Fill has
 * to run before the panel is shown, because OnShow takes the mood for the celebration from the
 * table that Fill creates.
 */
using Material.Icons;

namespace Strivane.Game.Modes.Legacy;

/// <summary>The result of an older match on one device.</summary>
public sealed class LocalGameOver : GameOver
{
    LocalStats? stats;

    public LocalGameOver(GameController controller) : base(controller, "PanelGameOver", "PanelLocal")
    {
        var (btnLocalMenu, btnLocalPlayAgain) = AddButtons("BtnLocalMenu", "BtnLocalPlayAgain", "_Play again");
        var btnLocalShare = Panel.Add(new IconButton("BtnLocalShare", MaterialIconKind.ShareVariant)
        {
            Layer = 1,
            Place = Place.Box(788, 366, 84, 84),
        });
        btnLocalMenu.Clicked.Add(this, OnClickMenu);
        btnLocalPlayAgain.Clicked.Add(this, OnClickPlayAgain);
        btnLocalShare.Clicked.Add(this, OnClickShare);
    }

    /// <summary>Writes the table and books the match, once.</summary>
    public void Fill()
    {
        // The table doubles as the mark that the match is booked; a second pass would count it
        // again.
        if (stats != null) return;
        stats = Panel.Add(new LocalStats(Controller));
        Panel.Title = stats.SetLocalData();
    }

    protected override void OnShow()
    {
        base.OnShow();
        Celebrate(stats!.Mood);
    }
}
