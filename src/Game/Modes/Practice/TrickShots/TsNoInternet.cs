/*
 * Builds a one-button dialog that starts hidden and takes its title anew at each showing.
 */
namespace Strivane.Game.Modes.Practice;

/// <summary>Says that a reward has to wait for the server.</summary>
public sealed class TsNoInternet : Dialog
{
    public TsNoInternet() : base("PanelNoInternet", "_No internet", Popup.Question)
    {
        Stays = true;
        Active = false;
        Window.Body.Add(new Image("Picture") { Picture = "no-internet", Place = Place.At(0, 0, 400, 300) });
        Window.Say("_TS NEEDS SERVER");
        var ok = new PrimaryButton("BtnOK", "_OK");
        Window.Body.Add(new ButtonRow(ok));
        ok.Clicked.Add(this, Close);
    }

    protected override void OnShow()
    {
        base.OnShow();
        // Replaces the constructor's title with what Needs.MissingTitle gives at this moment, so a
        // reopened dialog doesn't keep an outdated one.
        Window.Title = Needs.MissingTitle;
    }
}
