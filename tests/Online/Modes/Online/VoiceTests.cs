using Strivane.Carrom;
using Strivane.Wire;

namespace Strivane.Game.Tests;

/// <summary>Two games that talk at a table of the VIP lounge.</summary>
public sealed class VoiceTests : IDisposable
{
    const int Pitch = 440;

    readonly World world;
    readonly TestGame ann, bo;

    public VoiceTests()
    {
        world = new(out ann, out bo);
        foreach (var game in (TestGame[])[ann, bo])
        {
            game.Change(VipTable.Qualify);
            game.Hub.ompGameType = OMPGameType.VipLobby;
            game.Hub.microphone = MicrophoneAnswer.Granted;
        }
        ann.Headset.Tone = static _ => Pitch;
    }

    public void Dispose() => world.Dispose();

    [Fact]
    public void A_tone_put_into_one_microphone_comes_out_at_the_other_seat_unless_either_mutes_it()
    {
        Sit();
        Assert.Equal((true, false), (Hears(bo), Hears(ann)));
        Assert.InRange(((TimerRing)bo.See("Profile2/Portrait/MicParent/micFill")).Share, 0.6f, 0.8f);
        Assert.Equal(0, ((TimerRing)ann.See("Profile2/Portrait/MicParent/micFill")).Share);

        ann.Click("btnVoiceChat");
        ann.Click("MicOption");
        Assert.Equal((false, false), (Hears(bo), ann.Headset.IsRecording));
        Assert.Equal((true, true), (IsMarkedMute(ann, 1), IsMarkedMute(bo, 2)));
        Assert.Single(ann.Reports, report => report.Contains("microphone_on"));
        ann.Click("MicOption");
        Assert.Equal((true, false), (Hears(bo), IsMarkedMute(bo, 2)));

        bo.Click("Profile2/Portrait/btnProfilePic");
        bo.Click("btnMicOn");
        ann.Click("MicOption");
        ann.Click("MicOption");
        Assert.Equal((false, true), (Hears(bo), IsMarkedMute(bo, 2)));
        bo.Click("btnMicOff");
        Assert.True(Hears(bo));

        // The other way round, too: either seat's speaking shows.
        (ann.Headset.Tone, bo.Headset.Tone) = (bo.Headset.Tone, ann.Headset.Tone);
        world.Wait(0.5);
        Assert.True(Hears(ann));
        Assert.True(((TimerRing)ann.See("Profile2/Portrait/MicParent/micFill")).Share > 0.5f);
    }

    [Fact]
    public void The_microphone_stays_shut_until_it_is_allowed()
    {
        ann.Hub.microphone = MicrophoneAnswer.NeverAsked;
        Sit();
        foreach (var answer in (string[])["BtnDeny", "BtnAllow"])
        {
            Assert.Equal((false, false), (Hears(bo), ann.Headset.IsRecording));
            ann.Click("btnVoiceChat");
            ann.See("BtnOk");
            Assert.True(ann.Do(() => VoiceChatConstants.isMicrophonePopupEnable));
            ann.Click("BtnOk");
            ann.Wait(1);
            ann.Click(answer);
        }
        Assert.True(Hears(bo));
        Assert.Null(ann.Shown("btnVoiceChat/Badge"));
    }

    [Fact]
    public void Who_has_no_microphone_is_told_and_counts_as_muted_until_he_switches_on_one_that_is_there()
    {
        bo.Headset.HasMicrophone = false;
        Sit();
        Assert.True(Hears(bo));
        Assert.Equal((true, true, 1), (IsMarkedMute(bo, 1), IsMarkedMute(ann, 2), Misses()));
        bo.Cut();
        world.Until(() => !bo.App.Get<VcManager>().isChannelJoinedSuccessfully);
        world.Until(() => bo.App.Get<VcManager>().isChannelJoinedSuccessfully);
        world.Wait(1);
        Assert.Equal(1, Misses());

        bo.Click("btnVoiceChat");
        bo.Click("MicOption");
        bo.UntilToast("_No microphone found");
        Assert.Equal((false, 2, true), (((Switch)bo.See("TglMic")).On, Misses(), IsMarkedMute(ann, 2)));
        bo.Headset.HasMicrophone = true;
        bo.Click("MicOption");
        world.Wait(0.5);
        Assert.Equal((true, true), (((Switch)bo.See("TglMic")).On, bo.Headset.IsRecording));
        Assert.False(IsMarkedMute(bo, 1) || IsMarkedMute(ann, 2));

        bo.Headset.HasMicrophone = false; // pulled out
        world.Wait(0.5);
        Assert.Equal((false, 3, true), (((Switch)bo.See("TglMic")).On, Misses(), IsMarkedMute(ann, 2)));

        int Misses() => bo.App.Log.Lines.Count(line => line.Contains(nameof(VoiceTrouble.NoMicrophone)));
    }

    [Fact]
    public void Whoever_listens_again_sees_what_the_others_microphone_does()
    {
        Sit();
        ann.Do(() => VcManager.instance!.MuteLocalPlayer(true));
        world.Wait(0.1);
        foreach (var isSilenced in (bool[])[true, false])
        {
            bo.Do(() => VcManager.instance!.MuteRemotePlayer(isSilenced));
            Assert.True(IsMarkedMute(bo, 2));
        }
        ann.Do(() => VcManager.instance!.MuteLocalPlayer(false));
        world.Wait(0.1);
        Assert.False(IsMarkedMute(bo, 2));
    }

    [Fact]
    public void Voices_come_back_after_a_pause_and_a_cut_but_nobody_is_heard_who_has_switched_off()
    {
        Sit();
        ann.Do(() => ann.App.Paused.Raise(true));
        Assert.Equal((false, false, true), (Hears(bo), ann.Headset.IsRecording, IsMarkedMute(bo, 2)));
        ann.Do(() => ann.App.Paused.Raise(false));
        Assert.True(Hears(bo));

        ann.Click("btnVoiceChat");
        ann.Click("VcOption");
        Assert.False(Hears(bo));
        ann.Click("VcOption");
        Assert.True(Hears(bo));
        ann.Click("VcOption");
        ann.Back();
        ann.Cut();
        world.Until(() => ann.App.Get<VcManager>().isChannelJoinedSuccessfully);
        Assert.Equal((false, false), (Hears(bo), ann.Headset.IsRecording));

        ann.Do(() => VcManager.instance!.MuteLocalPlayer(false));
        world.Restart();
        world.Wait(5);
        Assert.True(Hears(bo));

        // A voice line that is lost by itself is called again, and comes back muted.
        world.EndVoiceLines();
        world.Wait(3);
        Assert.Equal((false, true), (Hears(bo), ann.App.Get<VcManager>().isChannelJoinedSuccessfully));
        ann.Do(() => VcManager.instance!.MuteLocalPlayer(false));
        Assert.True(Hears(bo));
    }

    [Fact]
    public void Who_switches_off_before_he_has_ever_joined_isnt_heard_when_the_join_comes_after_all()
    {
        world.Switches.Delay("/voice/token", 15, ann.Id);
        Sit();
        ann.Click("btnVoiceChat");
        ann.Click("VcOption");
        ann.Click("VcOption");
        Assert.False(ann.App.Get<VcManager>().isChannelJoinedSuccessfully);
        world.Until(() => ann.App.Get<VcManager>().isChannelJoinedSuccessfully, 20);
        Assert.Equal((false, false), (Hears(bo), ann.Headset.IsRecording));
    }

    [Fact]
    public void The_channel_closes_with_the_match_and_opens_again_for_the_rematch()
    {
        Sit();
        var first = ann.Table!.Join._id;
        new TestMatch(world, first).Decide(ann.Table!.Join.players.FindIndex(player => player.IsWhite()));
        world.Until(() => ann.Screen == Screens.ScreenGameOver);
        Assert.Equal((false, false), (ann.App.Get<VcManager>().isChannelJoinedSuccessfully, ann.Headset.IsRecording));
        ann.Click("btnRematch");
        bo.Click("btnRematch");
        world.Until(() => ann.Table!.Join._id != first && ann.Screen == Screens.ScreenGameRunning);
        Assert.Equal((true, 2), (Hears(bo), world.Asked("/voice/token")));
        ann.Do(ann.Table!.ExitToMainMenu);
        ann.Until(() => ann.IsInMenu);
        Assert.False(ann.Headset.IsRecording);
    }

    [Fact]
    public void Noise_in_place_of_a_packet_is_dropped_and_speech_goes_on()
    {
        Sit();
        var noisy = new VoiceLine();
        var dice = new Random(1);
        world.Dial(noisy, (string)ann.Bare().Post("/voice/token", new { tableId = ann.Table!.Join._id })["token"]!, ann.Table!.Join._id);
        for (var packets = 0; packets < 500; packets++)
        {
            var noise = new byte[dice.Next(VoiceLine.Largest)];
            dice.NextBytes(noise);
            noisy.Send(noise);
        }
        Assert.False(noisy.IsOver);
        (ann.Headset.Tone, bo.Headset.Tone) = (bo.Headset.Tone, ann.Headset.Tone);
        noisy.PacketHeard = noisy.Send;
        world.Wait(1);
        Assert.Equal(Pitch, Listen(bo).Pitch);
    }

    [Theory]
    [InlineData(200, "half a {", 4)]
    [InlineData(400, "{}", 1)]
    public void A_token_that_cant_be_read_is_asked_for_three_more_times_and_a_refused_one_never(int status, string answer, int asked)
    {
        world.Switches.Answer("/voice/token", status, answer, ann.Id, times: Server.Switches.Always);
        Sit();
        Assert.Equal((asked + 1, false), (world.Asked("/voice/token"), Hears(bo)));
    }

    [Fact]
    public void Outside_the_lounge_nothing_is_asked_for_and_nothing_opens()
    {
        ann.Hub.ompGameType = default;
        bo.Hub.ompGameType = default;
        world.Pair(ann, bo);
        Assert.Equal((0, false), (world.Asked("/voice/token"), ann.Headset.IsRecording));
    }

    [Theory]
    [InlineData(MicrophoneAnswer.Granted, null, true)]
    [InlineData(MicrophoneAnswer.NeverAsked, "BtnAllow", true)]
    [InlineData(MicrophoneAnswer.NeverAsked, "BtnDeny", false)]
    [InlineData(MicrophoneAnswer.NeverAsked, "the back key", false)]
    public void The_menus_popup_tells_who_waits_how_things_stand_and_asks_only_if_it_must(
        MicrophoneAnswer answer, string? button, bool isAllowed)
    {
        List<bool> told = [];
        ann.Hub.microphone = answer;
        ann.Do(() =>
        {
            ann.Hub.onMicPermissionComplete.Add(ann.Hub, told.Add);
            PopupPriority.Offer(100, PriorityPanelState.MicrophonePermission, PopupAnimationType.TopEntry);
        });
        ann.Click("BtnOk");
        ann.Wait(1);
        if (button == "the back key") ann.Back();
        else if (button != null) ann.Click(button);
        ann.Wait(1);
        Assert.Equal([isAllowed], told);
        Assert.Equal((null, 0), (ann.Shown("MicrophoneDialog"), ann.Hub.onMicPermissionComplete.Count));
        Assert.False(ann.Do(() => ann.Hub.ShowMicePermissionPopup(isVipChallenge: true)));
    }

    static bool IsMarkedMute(TestGame game, int seat) => game.Shown($"Profile{seat}/Portrait/MicParent/micMuted") != null;

    void Sit() => world.Pair(ann, bo, MatchSettings.BlackWhite);

    bool Hears(TestGame game)
    {
        var (level, pitch) = Listen(game);
        if (level > Speech.Quiet) Assert.Equal(Pitch, pitch);
        return level > Speech.Quiet;
    }

    (int Level, int Pitch) Listen(TestGame game)
    {
        world.Wait(0.5);
        var since = world.Seconds;
        world.Wait(0.5);
        return game.Headset.HeardSince(since);
    }
}
