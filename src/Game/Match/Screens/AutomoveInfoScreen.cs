namespace Strivane.Game;

/// <summary>Explains the hearts of a seat.</summary>
public abstract class AutomoveInfoScreen : PopupScreen
{
    protected AutomoveInfoScreen(MatchScene scene) : base(scene, Screens.ScreenAutomoveInfo, Note("btnOK", out var btnOK))
    {
        btnOK.Clicked.Add(this, OnClickOk);
    }

    public void OnClickOk() => GoBack();

    internal static Popup Note(string buttonName, out PrimaryButton ok)
    {
        var popup = new Popup("popup", "_Missed turns", Popup.Question);
        var hearts = popup.Body.Add(new Well("Hearts", 0.62f) { Place = Place.TopWide(0, 200) });
        foreach (var (i, heart) in new[] { "heart-full", "heart-full", "heart-empty" }.Index())
            hearts.Add(new Image($"Heart{i + 1}") { Picture = heart, Place = Place.At(140 * (i - 1), 0, 124, 124) });
        popup.Say(
            "_When your time runs out, the turn passes and a heart goes out.",
            "_Hearts don't come back. Who runs out of them loses the match.");
        popup.Body.Add(new ButtonRow(ok = new PrimaryButton(buttonName, "_OK")));
        return popup;
    }
}
