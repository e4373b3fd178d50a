namespace Strivane.Game;

/// <summary>
/// Asks what is to become of this machine's players, of whom nothing can be read any longer. Who closes it plays offline, and is asked
/// again at the next start.
/// </summary>
public sealed class PanelServerLost : PriorityPanel
{
    readonly Label txtPlace;

    public PanelServerLost()
    {
        var popup = Add(new Popup("ImgBackground", "_Progress damaged"));
        popup.Say("_The file with your progress can't be read, and there is no copy of the day before.",
            "_Put one here and try again, or begin anew.");
        var well = popup.Body.Add(new Well("Place") { Place = Place.TopWide(0, 120) });
        txtPlace = well.Add(new Label("TxtPlace") { Verbatim = true, Place = Place.Fill(28, 12, 28, 12) });
        txtPlace.Style = Letter.SmallBody.Centered.Wrapped;
        var btnAnew = new QuietButton("BtnAnew", "_Begin anew");
        var btnRetry = new PrimaryButton("BtnRetry", "_Retry");
        popup.Body.Add(new ButtonRow(btnAnew, btnRetry));
        btnAnew.Clicked.Add(this, () => Answer(beginsAnew: true));
        btnRetry.Clicked.Add(this, () => Answer(beginsAnew: false));
        popup.Close!.Clicked.Add(this, OnClickBack);
    }

    protected override void OnShow() => txtPlace.Text = App.ServerLoss.Place ?? "";

    void Answer(bool beginsAnew)
    {
        Close();
        App.ServerLoss.Answer(beginsAnew);
    }

    [Preview("server-lost")]
    static Node Preview()
    {
        App.Current.ServerLoss.Ask("/home/annika/.local/share/Strivane Server/server.db");
        return Opened(new PanelServerLost());
    }
}
