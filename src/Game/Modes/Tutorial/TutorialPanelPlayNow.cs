/*
 * Button and back key both end in OnClickOk, which leaves the tutorial if there is a connection
 * and otherwise brings up the no-internet panel.
 */
namespace Strivane.Game.Modes.Tutorial;

/// <summary>The end of the tutorial: how a match is won, in three lines, and the way to it.</summary>
public sealed class TutorialPanelPlayNow : PopupScreen
{
    readonly TutorialGameStateMain main;
    readonly PrimaryButton btnOk;

    public TutorialPanelPlayNow(TutorialGameStateMain main)
        : base(main, Screens.ScreenGameOver, new Popup("panelPlayeNow", "_You are ready!", close: false))
    {
        this.main = main;
        Patience = 0.6f;
        Popup.Body.Add(new RulesInBrief(isNarrow: false));
        Popup.Body.Add(new ButtonRow(btnOk = new PrimaryButton("BtnOk", "_Play now")));
        btnOk.Clicked.Add(this, OnClickOk);
    }

    public void OnClickOk()
    {
        // A press while two or more fingers are down is dropped, and so is the back key then.
        if (App.Input.Fingers < 2) main.OpenSceneIfInternetAvailable();
    }

    protected override void OnBackKey() => OnClickOk();

    protected override void OnWake()
    {
        // Once the first match is over, the way on no longer leads to it, so the label stops
        // promising play.
        if (Lessons.IsFirstMatchOver) btnOk.Text = "_OK";
        TutorialStep.Report(FirebaseConstants.ftueKeyTutorialEnd);
        GameManager.Instance.firebaseManager.SetFTUEFinished();
    }
}
