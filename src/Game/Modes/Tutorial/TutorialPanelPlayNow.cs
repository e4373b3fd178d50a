namespace Strivane.Game.Modes.Tutorial;

/// <summary>The end of the tutorial: how a match is won, in three lines, and the way to it.</summary>
public sealed class TutorialPanelPlayNow : PopupScreen
{
    static readonly (string Picture, string Words)[] rules =
    [
        ("puck-white", "_Pocket all pucks of your colour to win. Each one earns another shot."),
        ("puck-queen", "_Take the red queen before your last puck, and one of yours right after her."),
        ("striker-marigold", "_Keep the striker out of the pockets: that costs you a puck."),
    ];

    readonly TutorialGameStateMain main;
    readonly PrimaryButton btnOk;

    public TutorialPanelPlayNow(TutorialGameStateMain main) : base(main, Screens.ScreenGameOver, new Popup("panelPlayeNow", "_You are ready!", close: false))
    {
        (this.main, Patience, Popup.Body.Gap) = (main, 0.6f, 24);
        foreach (var (picture, words) in rules)
        {
            var row = Popup.Body.Add(new Well("Rule", 0.62f) { Place = Place.TopWide(0, 160) });
            row.Add(new PuckPicture(picture) { Place = Place.Left(80, 0, 96, 96) });
            row.Add(new Label("Text", words) { Style = Letter.Tip.Wrapped, Color = Palette.Ivory, Place = Place.Fill(156, 8, 24, 8) });
        }
        Popup.Body.Add(new ButtonRow(btnOk = new PrimaryButton("BtnOk", "_Play now")));
        btnOk.Clicked.Add(this, OnClickOk);
    }

    public void OnClickOk()
    {
        if (App.Input.Fingers < 2) main.OpenSceneIfInternetAvailable();
    }

    protected override void OnBackKey() => OnClickOk();

    protected override void OnWake()
    {
        if (Lessons.IsFirstMatchOver) btnOk.Text = "_OK";
        TutorialStep.Report(FirebaseConstants.ftueKeyTutorialEnd);
        GameManager.Instance.firebaseManager.SetFTUEFinished();
    }
}
