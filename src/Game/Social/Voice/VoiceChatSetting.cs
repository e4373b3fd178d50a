using Material.Icons;
using static Strivane.Game.FirebaseManager;

namespace Strivane.Game;

/// <summary>The switches of a match with voices: the channel, the microphone, and the game's own sounds.</summary>
public sealed class VoiceChatSetting : PopupScreen
{
    readonly VcManager voices;
    readonly SwitchRow vcOption, micOption, soundOption, musicOption;
    bool isVoiceChatOn, isMuted;

    /// <summary>The microphone was open when the voices were switched off, and opens again when they are switched on here.</summary>
    bool isParked;

    public VoiceChatSetting(MatchScene scene, VcManager voices) : base(scene, Screens.VoiceChatSettings, new Popup("Box", "_Voice chat"))
    {
        this.voices = voices;
        Popup.Body.Gap = 28;
        vcOption = new("VcOption", MaterialIconKind.Headset, "_Voice chat", false) { Switch = { Name = "TglVc" } };
        micOption = new("MicOption", MaterialIconKind.Microphone, "_Microphone", false) { Switch = { Name = "TglMic" } };
        soundOption = new("TglSound", MaterialIconKind.VolumeHigh, "_Sounds", false);
        musicOption = new("TglMusic", MaterialIconKind.MusicNote, "_Music", false);
        Popup.Body.Add(new RowPanel("VCArea", vcOption, micOption) { Place = Place.TopWide(0, 0) });
        Popup.Body.Add(new RowPanel("GSArea", soundOption, musicOption) { Place = Place.TopWide(0, 0) });
        Popup.Body.Add(new Label("Advice", "_With headphones, nobody hears an echo.")
        {
            Style = Letter.Caption.Centered.Wrapped,
            Color = Palette.Muted,
            Grows = true,
            Place = Place.TopWide(0, 0),
        });
        vcOption.Switch.Changed.Add(this, OnVcToggleChange);
        micOption.Switch.Changed.Add(this, isOpen => OnMicToggleChange(isMute: !isOpen));
        soundOption.Switch.Changed.Add(this, OnSoundToggleChange);
        musicOption.Switch.Changed.Add(this, OnMusicToggleChange);
    }

    static FirebaseManager Reports => GameManager.Instance.firebaseManager;

    public void OnClickBack() => GoBack();

    public void SetUI()
    {
        VoiceChatToggle(isVoiceChatOn);
        MicToggle(isMuted || !isVoiceChatOn);
        soundOption.Switch.Set(GameProperties.IsSoundOn, quietly: true);
        musicOption.Switch.Set(GameProperties.IsMusicOn, quietly: true);
    }

    public void VoiceChatToggle(bool isOn)
    {
        vcOption.Switch.Set(isOn, quietly: true);
        micOption.Interactable = isOn;
        micOption.Switch.Interactable = isOn;
        micOption.Alpha = isOn ? 1 : 0.45f;
    }

    public void MicToggle(bool isMute) => micOption.Switch.Set(!isMute, quietly: true);

    public void OnVcToggleChange(bool isOn)
    {
        isVoiceChatOn = isOn;
        VoiceChatToggle(isOn);
        MicToggle(!isOn);
        // A reconnect, a rematch and a restored window all join by themselves: who has switched off must not be heard then.
        if (isOn && isParked) Park(false);
        else if (!isOn && voices.IsMicLocal != VcManager.VcState.Mute) Park(true);
        voices.JoinVC();
        Reports.FireVoiceChatSettings(VCSettingOptions.VoiceChat, isOn);
    }

    public void OnMicToggleChange(bool isMute)
    {
        voices.MuteLocalPlayer(isMute);
        MicToggle(isMute);
        Reports.FireVoiceChatSettings(VCSettingOptions.Microphone, isMute);
    }

    protected override void OnBackKey() => OnClickBack();

    protected override void OnShow()
    {
        base.OnShow();
        Sync();
        voices.onGetCurrentState.AddWhileShown(this, OnGetCurrentState);
        voices.onGetMuteState.AddWhileShown(this, OnGetMuteState);
    }

    void OnGetCurrentState(VcManager.Player player, bool isInChannel)
    {
        if (player == VcManager.Player.Local && isInChannel) Sync();
    }

    // The microphone may not be found.
    void OnGetMuteState(VcManager.Player player, VcManager.VcState state)
    {
        if (player == VcManager.Player.Local) MicToggle(state == VcManager.VcState.Mute);
    }

    void Park(bool isToPark)
    {
        isParked = isToPark;
        voices.MuteLocalPlayer(isToPark);
    }

    void Sync()
    {
        isVoiceChatOn = voices.isChannelJoinedSuccessfully;
        isMuted = voices.IsMicLocal != VcManager.VcState.UnMute;
        isParked &= !isVoiceChatOn;
        SetUI();
    }

    static void OnSoundToggleChange(bool isOn) => GameConstants.pIsSoundOn = isOn;

    static void OnMusicToggleChange(bool isOn) => Sound_handler.Instance.SwitchMusic(isOn);
}
