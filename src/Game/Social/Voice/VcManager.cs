namespace Strivane.Game;

/// <summary>
/// The voices of a match in the VIP lounge: it joins their channel, and tells seats and screens who is heard. Elsewhere it is idle.
/// </summary>
public sealed class VcManager(OnlineScene scene) : Node("VcManager")
{
    const int MostRetries = 3;
    const float VolumeInterval = 0.3f;

    /// <summary>Our own server relays the voices, and asks for none.</summary>
    public string APP_ID = new('0', 32);

    public bool isChannelJoinedSuccessfully;

    /// <summary>The other player's voice in the channel.</summary>
    public uint remotePlayer;

    VoiceEngine? engine;
    Routine? joining;
    string TOKEN = "";
    int TOKEN_COUNT;

    /// <summary>This player has chosen not to hear the other, whatever the other does with his microphone.</summary>
    bool isRemoteSilenced;

    /// <summary>The other's microphone is open, as far as he is concerned.</summary>
    bool isRemoteOpen;

    public enum Player { Local, Remote, None }

    public enum VcState { Mute, UnMute, None }

    public static VcManager? instance => App.Current.Find<VcManager>();

    /// <summary>A player has entered the channel, or left it.</summary>
    public Signal<Player, bool> onGetCurrentState { get; } = new();

    public Signal<Player, VcState> onGetMuteState { get; } = new();

    /// <summary>How loud the other player is.</summary>
    public Signal<int> onVolumeIndicationUpdate { get; } = new();

    public VcState IsMicLocal { get; private set; } = VcState.None;
    public VcState IsMicRemote { get; private set; } = VcState.None;

    /// <summary>Joins the channel; who is in it, leaves.</summary>
    public void JoinVC()
    {
        if (engine == null) return;
        Stop(joining);
        if (isChannelJoinedSuccessfully) LeaveVC();
        else joining = Run(Join());
    }

    public void LeaveVC()
    {
        if (isChannelJoinedSuccessfully) engine?.LeaveChannel();
    }

    public void MuteLocalPlayer(bool flag)
    {
        engine?.MuteLocal(flag);
        IsMicLocal = StateOf(flag);
        onGetMuteState.Raise(Player.Local, IsMicLocal);
    }

    public void MuteRemotePlayer(bool flag)
    {
        isRemoteSilenced = flag;
        engine?.MuteRemote(flag);
        TellRemote();
    }

    protected override void OnWake()
    {
        if (GameManager.Instance._isVipLobby != 1) return;
        engine = Add(new VoiceEngine(APP_ID) { ChannelProfile = GameManager.Instance.dataManager.appJSONData.viplobby.vcChannel });
        engine.JoinSucceeded.Add(this, OnJoinChannelSuccess);
        engine.LeftChannel.Add(this, OnLeaveChannel);
        engine.ConnectionLost.Add(this, OnConnectionLost);
        engine.UserJoined.Add(this, OnUserJoined);
        engine.UserOffline.Add(this, _ => OnUserOffline());
        engine.UserMuted.Add(this, OnUserMutedAudio);
        engine.VolumeReported.Add(this, OnVolumeIndication);
        engine.Warned.Add(this, OnWarning);
        engine.Failed.Add(this, code => App.Log.Info($"Voice error {code}: {VoiceEngine.Describe(code)}"));
        App.Paused.Add(this, OnApplicationPause);
        RequestToken();
    }

    // The engine, being a child, hangs up as it goes.
    protected override void OnHide()
    {
        engine?.Destroy();
        engine = null;
        isChannelJoinedSuccessfully = false;
    }

    static VcState StateOf(bool isMuted) => isMuted ? VcState.Mute : VcState.UnMute;

    void RequestToken()
    {
        var call = new Call($"{NetworkConstant.voiceToken}?uid=0") { ["tableId"] = GameProperties.OnlineGameId.GetValue() };
        call.Send(this, OnToken);
    }

    void OnToken(Reply reply)
    {
        if (reply.Status == 0) return;
        if (reply.Status != NetworkConstant.responseSuccessCode) App.Log.Info($"The voice token is unauthorised: {reply.Status}");
        else if (reply.Succeeded && reply.Read<VoiceChatToken>() is { } answer)
        {
            TOKEN = answer.d.token;
            if (TOKEN != "") JoinVC();
        }
        else if (++TOKEN_COUNT <= MostRetries) RequestToken();
    }

    IEnumerable<Wait> Join()
    {
        yield return Wait.Until(() => GameManager.Instance.IsMicrophoneEnabled() && TOKEN != "");
        var running = GameProperties.OnlineGameId.GetValue();
        engine!.JoinChannel(TOKEN, running != "" ? running : GameProperties.PlayAgainGameId.GetValue());
    }

    void OnApplicationPause(bool isPaused)
    {
        LeaveVC();
        if (!isPaused) JoinVC();
    }

    void OnJoinChannelSuccess()
    {
        isChannelJoinedSuccessfully = true;
        engine!.IsSpeakerphoneOn = true;
        engine.ReportVolumes(VolumeInterval);
        // Set before anybody is told, or the settings would show the microphone as muted just before it opens.
        if (IsMicLocal == VcState.None) IsMicLocal = VcState.UnMute;
        onGetCurrentState.Raise(Player.Local, true);
        if (IsMicLocal == VcState.Mute) MuteLocalPlayer(true);
    }

    void OnLeaveChannel()
    {
        isChannelJoinedSuccessfully = false;
        onGetCurrentState.Raise(Player.Local, false);
        OnUserOffline();
    }

    void OnConnectionLost()
    {
        onGetCurrentState.Raise(Player.Local, false);
        IsMicLocal = VcState.Mute;
    }

    // Who can't be heard counts as muted, and looks for a microphone again by switching it on.
    void OnWarning(VoiceTrouble trouble)
    {
        App.Log.Info($"Voice warning: {trouble}");
        if (trouble is not (VoiceTrouble.NoMicrophone or VoiceTrouble.CantEncode)) return;
        MuteLocalPlayer(true);
        if (trouble == VoiceTrouble.NoMicrophone) scene.ShowToast("_No microphone found");
    }

    void OnUserJoined(uint voice)
    {
        remotePlayer = voice;
        onGetCurrentState.Raise(Player.Remote, true);
        if (IsMicRemote == VcState.Mute) onGetMuteState.Raise(Player.Remote, VcState.Mute);
        else IsMicRemote = VcState.UnMute;
    }

    void OnUserMutedAudio(uint voice, bool muted)
    {
        isRemoteOpen = !muted;
        if (onGetMuteState.Count > 0) TellRemote();
    }

    void OnUserOffline()
    {
        isRemoteOpen = false;
        onGetCurrentState.Raise(Player.Remote, false);
    }

    void TellRemote()
    {
        IsMicRemote = StateOf(isRemoteSilenced || !isRemoteOpen);
        onGetMuteState.Raise(Player.Remote, IsMicRemote);
    }

    void OnVolumeIndication(uint[] speakers, int total)
    {
        if (speakers is [.., var last] && last != VoiceEngine.OwnVoice && last != scene.User.turnId) onVolumeIndicationUpdate.Raise(total);
    }
}
