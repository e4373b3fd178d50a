namespace Strivane.Game.Modes.Offline;

/// <summary>Offers the sandbox as a place to practise, after the first loss against the computer.</summary>
public sealed class SandboxOffer : Dialog
{
    readonly Action decline;

    public SandboxOffer(Action accept, Action decline) : base("PanelSandbox", "_Time to practise?", Popup.Question)
    {
        this.decline = decline;
        Window.Body.Add(new Image("Picture") { Picture = "mode-sandbox", Place = Place.At(0, 0, 420, 320) });
        Window.Say("_Lay any shot you like, and try it out.");
        var later = new QuietButton("BtnCancel", "_Not now");
        var go = new PrimaryButton("BtnSandbox", "_Sandbox");
        Window.Body.Add(new ButtonRow(later, go));
        later.Clicked.Add(this, OnClickBack);
        go.Clicked.Add(this, accept);
    }

    [Preview("sandbox-offer")]
    static Node Preview() => new SandboxOffer(static () => { }, static () => { });

    protected override void OnClickBack()
    {
        decline();
        Close();
    }
}
