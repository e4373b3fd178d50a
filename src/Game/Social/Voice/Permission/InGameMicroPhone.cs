namespace Strivane.Game;

/// <summary>Leads to the question for the microphone during a match.</summary>
public sealed class InGameMicroPhone : PopupScreen
{
    readonly MicrophonePopup popup;

    public InGameMicroPhone(MatchScene scene) : base(scene, Screens.MicrophonePermission, new MicrophonePopup())
    {
        popup = (MicrophonePopup)Popup;
        popup.Ok.Clicked.Add(this, OkBtnClicked);
    }

    public void EnableOkButton(bool show) => popup.Buttons.Active = show;

    public void OkBtnClicked()
    {
        if (App.Input.Fingers > 1) return;
        GameManager.Instance.RequestMicrophone();
        BackBtnClicked();
    }

    public void BackBtnClicked() => GoBack();

    protected override void OnBackKey() => BackBtnClicked();
}
