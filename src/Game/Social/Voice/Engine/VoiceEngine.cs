using Strivane.Wire;

namespace Strivane.Game;

/// <summary>
/// A seat in a voice channel of our server. Sound never passes through the frame; only the reports do. The microphone is open only
/// while the seat is in the channel and unmuted.
/// </summary>
public sealed class VoiceEngine(string appId) : Node("VoiceEngine")
{
    /// <summary>In a volume report, this device's own player.</summary>
    public const uint OwnVoice = 0;

    const float RedialAfter = 2;

    VoiceCall? call;
    VoiceLine? line;
    Ear ear = null!;
    Mouth? mouth;
    Delayed? redial, volumeReports;
    uint? other;
    bool isInChannel, isMuted, isSpeaking;

    public Signal JoinSucceeded { get; } = new();
    public Signal LeftChannel { get; } = new();

    /// <summary>The line has ended by itself. The engine calls again, until it is refused or told to leave.</summary>
    public Signal ConnectionLost { get; } = new();

    public Signal<VoiceTrouble> Warned { get; } = new();
    public Signal<VoiceTrouble> Failed { get; } = new();
    public Signal<uint> UserJoined { get; } = new();
    public Signal<uint> UserOffline { get; } = new();
    public Signal<uint, bool> UserMuted { get; } = new();

    /// <summary>The voices that a report is about, and how loud they are together, from 0 to 255.</summary>
    public Signal<uint[], int> VolumeReported { get; } = new();

    // Our server has one kind of channel, and a desktop one way to the ear: these three are only kept.
    public string AppId => appId;
    public int ChannelProfile { get; set; }
    public bool IsSpeakerphoneOn { get; set; }

    public static string Describe(VoiceTrouble trouble) => trouble switch
    {
        VoiceTrouble.NoMicrophone => "there is no microphone",
        VoiceTrouble.CantEncode => "speech can't be encoded",
        VoiceTrouble.Unreachable => "the server doesn't answer",
        _ => "the server doesn't let this player in",
    };

    /// <summary>The server knows the seat from the token.</summary>
    public void JoinChannel(string token, string channel)
    {
        var server = new UriBuilder(App.Server) { Path = VoiceLine.Path };
        server.Scheme = server.Scheme == Uri.UriSchemeHttps ? Uri.UriSchemeWss : Uri.UriSchemeWs;
        call = new(server.Uri, token, channel);
        Dial();
    }

    /// <summary>Reports at once that the seat has left, so that it can join again right away.</summary>
    public void LeaveChannel()
    {
        HangUp();
        LeftChannel.Raise();
    }

    public void MuteLocal(bool flag)
    {
        isMuted = flag;
        FollowMute();
    }

    public void MuteRemote(bool flag) => ear.IsMuted = flag;

    public void ReportVolumes(float interval)
    {
        volumeReports?.Cancel();
        volumeReports = Every(interval, ReportVolumes);
    }

    protected override void OnWake() => ear = new(App.Headset);
    protected override void OnFrame(float time) => mouth?.Frame();

    protected override void OnDestroy()
    {
        HangUp();
        mouth?.Join();
        ear.Dispose();
    }

    void Dial()
    {
        HangUp();
        var app = App;
        var dialled = line = new();
        dialled.PacketHeard = ear.Hear;
        dialled.WordHeard = word => Post(() => OnWord(word));
        dialled.Ended = why => Post(() => OnEnded(why));
        app.DialVoice(dialled, call!);

        void Post(Action report) => app.Post(() =>
        {
            if (line == dialled) report();
        });
    }

    void HangUp()
    {
        var ended = line;
        line = null;
        isInChannel = false;
        other = null;
        redial?.Cancel();
        FollowMute();
        ended?.End();
    }

    void FollowMute()
    {
        if (isInChannel) line!.Say(new(isMuted ? VoiceWord.Muted : VoiceWord.Unmuted));
        var maySpeak = isInChannel && !isMuted;
        if (isSpeaking == maySpeak) return;
        isSpeaking = maySpeak;
        var app = App;
        if (!isSpeaking) mouth?.Close();
        else if (app.Headset is { } headset) mouth = new(headset, line!, ear, mouth, Warn);
        else Warn(VoiceTrouble.NoMicrophone);

        void Warn(VoiceTrouble trouble) => app.Post(() => Warned.Raise(trouble));
    }

    void OnWord(VoiceWord word)
    {
        switch (word.What)
        {
            case VoiceWord.Welcome:
                // Told before the microphone opens: a listener may mute it first, and then not a word is heard.
                JoinSucceeded.Raise();
                isInChannel = line != null;
                FollowMute();
                break;
            case VoiceWord.Over: LeaveChannel(); break;
            case VoiceWord.Joined:
                other = word.Voice;
                UserJoined.Raise(word.Voice);
                break;
            case VoiceWord.Left:
                other = null;
                UserOffline.Raise(word.Voice);
                break;
            case VoiceWord.Muted or VoiceWord.Unmuted: UserMuted.Raise(word.Voice, word.What == VoiceWord.Muted); break;
        }
    }

    void OnEnded(string why)
    {
        var wasInChannel = isInChannel;
        HangUp();
        if (why == VoiceLine.Refused)
        {
            Failed.Raise(VoiceTrouble.Refused);
            LeftChannel.Raise();
            return;
        }
        redial = After(RedialAfter, Dial);
        if (wasInChannel) ConnectionLost.Raise();
        else Warned.Raise(VoiceTrouble.Unreachable);
    }

    // Also while nobody speaks, or the indicators would stay at the last level.
    void ReportVolumes()
    {
        if (isSpeaking && mouth != null) VolumeReported.Raise([OwnVoice], Speech.Volume(mouth.TakeLevel()));
        if (other is { } voice) VolumeReported.Raise([voice], Speech.Volume(ear.TakeLevel()));
    }
}
