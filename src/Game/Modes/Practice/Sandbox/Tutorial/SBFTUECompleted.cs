/*
 * Closes the tutorial with a message that can't be dismissed: the close button is hidden and the
 * back key only raises a toast. Next runs the caller's action, and the dialog calls no Close
 * itself.
 */
namespace Strivane.Game.Modes.Practice;

/// <summary>The end of the sandbox's tutorial.</summary>
public sealed class SBFTUECompleted : Dialog
{
    public SBFTUECompleted(Action next) : base("Completed", "_Well done!", Popup.Question)
    {
        Window.Close!.Active = false;
        Window.Body.Add(new Image("Picture") { Picture = "mode-sandbox", Place = Place.At(0, 0, 420, 320) });
        Window.Say("_The board is yours. Lay any shot you like.");
        var nextButton = new PrimaryButton("BtnTutorialNext", "_Next");
        Window.Body.Add(new ButtonRow(nextButton));
        nextButton.Clicked.Add(this, next);
    }

    protected override void OnClickBack() => GameManager.Instance.toastMsg.ShowToast(Constant.strBackKeyBlock);
}
