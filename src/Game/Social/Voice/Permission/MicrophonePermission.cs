namespace Strivane.Game;

/// <summary>Leads to the question for the microphone on the way into the VIP lounge, and tells whoever waits how things stand.</summary>
public sealed class MicrophonePermission : PriorityPanel
{
    public MicrophonePermission()
    {
        var popup = Add(new MicrophonePopup());
        popup.Ok.Clicked.Add(this, OkBtnClicked);
        popup.Close!.Clicked.Add(this, BackBtnClicked);
    }

    static GameManager Hub => GameManager.Instance;

    public void OkBtnClicked()
    {
        if (Closing || App.Input.Fingers > 1) return;
        Close(PopupAnimationType.Flash);
        Hub.RequestMicrophone(settled: TellWhoWaits);
    }

    public void BackBtnClicked()
    {
        if (Closing) return;
        Close(PopupAnimationType.Flash);
        TellWhoWaits();
    }

    protected internal override void OnClickBack() => BackBtnClicked();
    protected override void OnShow() => App.Settings.Set(Constant.prefasMicePermission, 1);

    static void TellWhoWaits()
    {
        Hub.onMicPermissionComplete.Raise(Hub.IsMicrophoneEnabled());
        Hub.onMicPermissionComplete.Clear();
    }

    [Preview("microphone", After = 4)]
    static Node Shown() => Opened(new MicrophonePermission());
}
