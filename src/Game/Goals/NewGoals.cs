/*
 * Builds a popup whose OK button moves the menu to the goals and then closes it, while its close
 * button only closes it. Both paths end in BackBtnClicked.
 */
namespace Strivane.Game.GOALS;

/// <summary>Tells a player who has never seen the goals that there are some, and leads to them.</summary>
public sealed class NewGoals : PriorityPanel
{
    public NewGoals()
    {
        var popup = Add(new Popup("Popup", "_New goals"));
        popup.Body.Add(RewardLook.Stage(Place.TopWide(0, 340))).Lit("goal", 260, 170);
        popup.Say("_NewGoalsInfo");
        var okBtn = new PrimaryButton("BtnOk", "_OK");
        popup.Body.Add(new ButtonRow(okBtn));
        okBtn.Clicked.Add(this, OkBtnClicked);
        popup.Close!.Clicked.Add(this, BackBtnClicked);
    }

    /// <summary>
    /// The menu is told to change first, and the popup then closes by the same path as a dismissal.
    /// </summary>
    public void OkBtnClicked()
    {
        LoadUnloadOnlineModePannel.GetInstance()?.OnlineTransitionToState(MainMenuUIPanelState.Goals, isblackBgOn: false, argFlash: true);
        BackBtnClicked();
    }

    public void BackBtnClicked() => Close(PopupAnimationType.Flash);

    [Preview("goals-new")]
    static Node Preview() => Opened(new NewGoals());
}
