/*
 * Hides the change of scenes behind an opaque cover that holds the courtyard, a progress bar, a
 * tip and the version. One instance is shown again and again, so OnShow sets tip, light and bar
 * anew each time. The bar follows a fixed time and not the real state of the load; whoever shows
 * the screen also has to hide it.
 */
namespace Strivane.Game;

/// <summary>
/// Covers the change of scenes. What takes longer than a moment lights the courtyard: the striker runs along the bar, and a tip
/// shortens the time.
/// </summary>
public sealed class LoadingScreen : Overlay
{
    const float Moment = 0.4f, Lighting = 0.3f, FillingTime = 3;

    readonly Courtyard courtyard;
    readonly LoadingBar bar;
    readonly Label tip, version;

    public LoadingScreen() : base("loadingScreen", opacity: 1)
    {
        courtyard = Add(new Courtyard());
        var page = courtyard.Lights;
        bar = page.Put(new LoadingBar { Place = Place.Bottom(0, 312, 816, 96) }, Place.At(0, -369, 816, 96));
        page.Put(new Label("TipTitle", "_Tip")
        {
            Style = Letter.TipTitle.Centered,
            Color = Palette.Mint,
            Place = Place.Bottom(0, 214, 900, 40),
        }, Place.At(0, -460, 900, 40));
        tip = page.Put(new Label("Tip")
        {
            Style = Letter.Tip.Centered.Wrapped with { Vertical = VerticalAlign.Top },
            Color = Palette.Ivory,
            Place = Place.Bottom(0, 130, 960, 96),
        }, Place.At(0, -534, 1300, 96));
        version = page.Put(new Label("Version")
        {
            Style = Letter.Caption.Centered.At(26),
            Color = Palette.Hint,
            Place = Place.Bottom(0, 61, 600, 36),
        }, Place.BottomRight(-170, 44, 280, 36));
    }

    protected override void OnShow()
    {
        var tips = GameManager.Instance.dataManager.appJSONData.tips.tip;
        // An empty list of tips leaves the label as it was; Next would otherwise give 0, and there
        // is no first tip to take.
        if (tips.Count > 0) tip.Text = tips[App.Random.Next(tips.Count)];
        version.Text = $"{Phrase.Say("_Version")} {NetworkConstant.GetAppVersion()}";
        courtyard.Lights.Alpha = 0;
        // The lights stay out for 0.4 seconds and then take 0.3 to come up, so a quick change of
        // scenes shows only the dark ground.
        courtyard.Lights.FadeTo(1, Lighting, delay: Moment);
        bar.Share = 0;
        // Stops at 0.9, since the end of the load isn't known here: a load of more than three
        // seconds finds the striker waiting short of the pocket.
        bar.FillTo(0.9f, FillingTime);
    }

    /// <summary>Nothing is left to go back to.</summary>
    public override void OnClickBack() { }

    [Preview("loading")]
    static Node Preview() => new LoadingScreen { Active = true };
}
