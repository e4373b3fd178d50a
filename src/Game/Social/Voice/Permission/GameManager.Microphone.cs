namespace Strivane.Game;

/// <summary>What a player answered when asked for the microphone.</summary>
public enum MicrophoneAnswer { NeverAsked, Granted, Refused }

// The leave to use the microphone. A desktop has no dialog for it, so we ask, and keep the answer on this machine.
public partial class GameManager
{
    const string MicrophoneKey = "MicrophoneAnswer";

    public MicrophoneAnswer microphone
    {
        get => (MicrophoneAnswer)App.Settings.GetInt(MicrophoneKey);
        set => App.Settings.Set(MicrophoneKey, (int)value);
    }

    /// <summary>The player has just said yes, or no.</summary>
    public Signal<bool> onMicrophoneAnswered { get; } = new();

    /// <summary>In the older match the lounge is silent.</summary>
    public bool HasVoices => _CodeBase != CodeBase.Legacy;

    public bool IsMicrophoneEnabled() => microphone == MicrophoneAnswer.Granted;

    /// <summary>Whether to ask for the microphone before a VIP match: always when it must be allowed, else once.</summary>
    public bool ShowMicePermissionPopup(bool isVipChallenge) =>
        HasVoices && !IsMicrophoneEnabled() && (isVipChallenge || IsVipMatch() == 1)
        && (dataManager.appJSONData.viplobby.permissionRequired == 1 || App.Settings.GetInt(Constant.prefasMicePermission) == 0);

    /// <summary>Asks, unless it is allowed already.</summary>
    /// <param name="settled">Called when there is nothing more to wait for, also if the question was only closed.</param>
    public void RequestMicrophone(Action? settled = null)
    {
        if (IsMicrophoneEnabled() || App.Find<MicrophoneDialog>() is { IsOpen: true }) settled?.Invoke();
        else App.Root.Add(new MicrophoneDialog(Take));

        void Take(bool? answer)
        {
            if (answer is { } isAllowed)
            {
                microphone = isAllowed ? MicrophoneAnswer.Granted : MicrophoneAnswer.Refused;
                onMicrophoneAnswered.Raise(isAllowed);
            }
            settled?.Invoke();
        }
    }
}
