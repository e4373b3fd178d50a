/*
 * Checks which sounds are played, when they are muted and whether their clips exist and are
 * cleanly cut. Some tests look at the audio sources of Sound_handler and SoundHandler, others hand
 * the app a Listener in place of the speakers and read the clips it noted. Start gives a stage
 * with an empty scene and a chosen SceneState, on which it depends what may be heard. The last two
 * tests go through the sound files themselves.
 */
using Strivane.Carrom;

namespace Strivane.Game.Tests;

public class SoundTests
{
    /// <summary>
    /// The state is set after the scene is loaded, and the scene is a bare node, so nothing but the
    /// services makes a sound.
    /// </summary>
    static TestStage Start(string scene, SceneState kind) => new(app =>
    {
        GameServices.Start(app);
        app.Scenes.Register(scene, () => new Node());
        app.Scenes.Load(scene);
        app.Do(() => GameUtility.currentSceneState = kind);
    });

    [Fact]
    public void Switches_and_places_decide_what_is_heard()
    {
        using var stage = Start("IntroScene", SceneState.MAINMENU);
        stage.Step();
        stage.App.Do(() =>
        {
            var sounds = Sound_handler.Instance;
            sounds.Play_TossThrow();
            sounds.Play_MistakeSound();
            sounds.playSearchingSpin();
            Assert.True(sounds.IntroSound.IsPlaying);
            Assert.True(sounds.TossThrow.IsPlaying);
            // In the main menu the toss and the search are heard, but the sound of a mistake is
            // not.
            Assert.False(sounds.MistakeSound.IsPlaying);
            Assert.True(sounds.searchingSpin.IsPlaying);

            GameConstants.pIsSoundOn = false;
            sounds.Play_ClickSound();
            Assert.False(sounds.ClickSound.IsPlaying);
            // Switching sounds off mutes a running one and keeps new ones from starting. The music
            // is untouched, as it has a switch of its own.
            Assert.Equal((true, false), (sounds.searchingSpin.Muted, sounds.IntroSound.Muted));

            GameUtility.currentSceneState = SceneState.COMPUTER;
            // The music doesn't follow the scene's state by itself here; this call makes it look
            // at the state and stop.
            sounds.SetBGMusic();
            Assert.False(sounds.IntroSound.IsPlaying);
        });
    }

    [Theory]
    [InlineData("result-won", "WinSound")]
    [InlineData("result-lost", "LoseSound")]
    [InlineData("team-result-draw", "GoalSound")]
    [InlineData("older-won", "GameWinner")]
    [InlineData("banner-challenge", "Star2")]
    [InlineData("banner-goal-reached", "GoalSound")]
    [InlineData("offer-bought", "Gacha_CardUpgradeCompleteAnim")]
    public void News_is_heard_once_unless_sounds_are_off(string screen, string clip)
    {
        var preview = Gallery.Previews.Single(preview => preview.Name == screen);
        foreach (var isOn in (bool[])[true, false])
        {
            var listener = new Listener();
            using var stage = new TestStage(app =>
            {
                app.Settings.Set("Playing", 1);
                // The switch is stored before the services start, so they already find it when the
                // preview is built.
                app.Settings.Set(Constant.keySound, isOn ? 1 : 0);
                GameServices.Start(app);
                app.Root.Add(preview.Build());
            }, parts: new() { Sound = new(listener), Random = new(5) });
            stage.Wait(preview.After);
            // The victory clip is let through as well, so a screen that plays it on top of its own
            // clip fails.
            var heard = listener.Heard.Select(sound => sound.Clip).Where(name => name == clip || name == Cue.Victory.Clip);
            Assert.Equal(isOn ? [clip] : [], heard);
        }
    }

    [Fact]
    public void The_first_start_switches_sounds_on_and_later_ones_leave_them()
    {
        using var stage = Start("IntroScene", SceneState.MAINMENU);
        stage.Step();
        Assert.Equal((1, 1), (stage.App.Settings.GetInt("Sound"), stage.App.Settings.GetInt("Music")));
        stage.App.Settings.Set("Sound", 0);
        // A second handler plays the part of a later start: the 0 stored above must outlive it.
        stage.App.Root.Add(new Sound_handler());
        stage.Step(2);
        Assert.Equal(0, stage.App.Settings.GetInt("Sound"));
    }

    [Fact]
    public void A_new_sound_cuts_off_the_former_one_of_its_id()
    {
        using var stage = Start("GameScene", SceneState.COMPUTER);
        stage.App.Do(() =>
        {
            var sounds = stage.App.Root.Add(new SoundHandler());
            sounds.Play(1, SoundClips.PuckHitPuck);
            // Until SetSoundOn is called, Play leaves no source behind under its id.
            Assert.False(sounds.TryGetAudioSource(1, out _));

            sounds.SetSoundOn();
            sounds.Play(1, SoundClips.StrikerMove, isLoop: true);
            sounds.TryGetAudioSource(1, out var move);
            sounds.Play(2, SoundClips.StrikerMove, isLoop: true);
            sounds.Play(1, SoundClips.TurnChange);
            // Only the source with the same id is cut off. Id 2 runs the same clip and goes on.
            Assert.False(move!.IsPlaying);
            Assert.True(sounds.TryGetAudioSource(1, out var turn) && turn is { IsPlaying: true, Clip: "TurnChange" });
            Assert.True(sounds.TryGetAudioSource(2, out var other) && other.IsPlaying);
            sounds.SetSoundOff();
            Assert.True(other.Muted);
        });
    }

    [Fact]
    public void Pucks_that_meet_in_one_moment_are_heard_as_several()
    {
        var listener = new Listener();
        using var stage = new TestStage(GameServices.Start, parts: new() { Sound = new(listener), Random = new(5) });
        stage.Step();
        stage.App.Do(() =>
        {
            for (var hit = 0; hit < 40; hit++) BoardSounds.PlayHit(isStriker: false, onCushion: false, speed: 9);
        });
        var takes = listener.Heard.Select(sound => sound.Clip).Order();
        // No frame passes between the 40 hits, yet each of the four recordings is heard just once.
        // So many hits let chance reach all four, and the fixed seed makes the run repeatable.
        Assert.Equal(["PuckHitPuck", "PuckHitPuck2", "PuckHitPuck3", "PuckHitPuck4"], takes);
        Assert.All(takes, take => Assert.True(stage.App.Assets.Has($"sounds/{take}.wav"), take));
    }

    [Fact]
    public void No_clip_begins_or_ends_with_a_step()
    {
        // A WAV file's plain header takes 44 bytes, and format 1 at byte 20 means uncompressed
        // samples. The limit of 200 is about 0.6 percent of the 32768 that 16 bits allow; a larger
        // jump from or to silence could be heard as a click.
        const int head = 44, plain = 1, unheard = 200;
        using var stage = new TestStage();
        foreach (var clip in stage.App.Assets.In("sounds"))
        {
            var file = File.ReadAllBytes(Path.Combine(stage.App.Assets.Folder, clip));
            if (BitConverter.ToInt16(file, 20) != plain) continue;
            var first = BitConverter.ToInt16(file, head);
            // The last sample is the file's last two bytes, so a clip must not carry further data
            // after its samples.
            var last = BitConverter.ToInt16(file, file.Length - 2);
            Assert.True(Math.Abs(first) < unheard && Math.Abs(last) < unheard, $"{clip}: {first}, {last}");
        }
    }

    [Fact]
    public void Every_sound_has_its_clip()
    {
        using var stage = new TestStage(GameServices.Start);
        // Reflection finds the sources, so a new public AudioSource field is checked without a
        // change here.
        var named = typeof(Sound_handler).GetFields().Where(field => field.FieldType == typeof(AudioSource))
            .Select(field => ((AudioSource)field.GetValue(stage.App.Get<Sound_handler>())!).Clip);
        Assert.All(named.Concat(Enum.GetNames<SoundClips>()), clip => Assert.True(stage.App.Assets.Has($"sounds/{clip}.wav"), clip));
    }
}
