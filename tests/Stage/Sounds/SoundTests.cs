/*
 * Checks what the game's sound asks of a device and, in processes of their own, what the real
 * speakers do. Tests that call Listen give the stage an Ear as its device and compare the starts,
 * gains and stops it wrote down. Two others start a program that runs one of the Play methods
 * below under its own audio settings, and read what it writes to its output. The temporary folder
 * serves both kinds and goes with the test.
 */
namespace Strivane.Stage.Tests;

public sealed class SoundTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("strivane").FullName;
    readonly Ear ear = new();

    public void Dispose() => Directory.Delete(folder, recursive: true);

    TestStage Listen()
    {
        WriteClip(folder, "Hit");
        return new TestStage(parts: new AppParts { Assets = new Assets(folder), Sound = new Sound(ear) });
    }

    /// <summary>A loud hum of a second: a WAV file with 8000 samples of a byte each.</summary>
    internal static void WriteClip(string folder, string name)
    {
        Directory.CreateDirectory(Path.Combine(folder, "sounds"));
        using var file = new BinaryWriter(File.Create(Path.Combine(folder, "sounds", name + ".wav")));
        file.Write("RIFF"u8);
        // The size of what follows: 4 bytes for WAVE, 24 for the format, 8 for the header of the
        // data, then the samples.
        file.Write(36 + 8000);
        file.Write("WAVEfmt "u8);
        file.Write(16);
        file.Write((short)1);
        file.Write((short)1);
        file.Write(8000);
        file.Write(8000);
        file.Write((short)1);
        file.Write((short)8);
        file.Write("data"u8);
        file.Write(8000);
        // Bytes swing around 128, which is silence in such a file. 40 samples to a turn at 8000 a
        // second make 200 Hz.
        for (var i = 0; i < 8000; i++) file.Write((byte)(i % 40 < 20 ? 20 : 235));
    }

    [Fact]
    public void A_voice_lasts_as_long_as_its_clip()
    {
        using var stage = Listen();
        var (once, fast, endless, none) = stage.App.Do(() =>
        {
            var sound = stage.App.Sound;
            return (sound.Play("Hit"), sound.Play("Hit", pitch: 2, loop: true), sound.Play("Hit", loop: true), sound.Play("Absent"));
        });
        Assert.False(none.Playing);
        Assert.Contains("Absent", Assert.Single(stage.App.Log.Lines));
        stage.Wait(0.9f);
        Assert.True(once.Playing && fast.Playing);
        stage.Wait(0.2f);
        Assert.Equal((false, true), (once.Playing, endless.Playing));
        endless.Stop();
        Assert.False(endless.Playing);
        // The three differ in pitch or loop, so none was merged with another. Only Stop writes a
        // stop; the voice that ran out doesn't.
        Assert.Equal(["Hit 1", "Hit 1", "Hit 1", "stop"], ear.Heard);
    }

    [Fact]
    public void Muting_keeps_the_volume()
    {
        using var stage = Listen();
        var voice = stage.App.Do(() => stage.App.Sound.Play("Hit", 0.5f));
        voice.Muted = true;
        voice.Volume = 0.25f;
        voice.Muted = false;
        // Muting sends gain 0, a new volume meanwhile sends 0 again, and unmuting sends the volume
        // set last.
        Assert.Equal(["Hit 0.5", "0", "0", "0.25"], ear.Heard);
    }

    [Fact]
    public void Equal_clips_of_one_moment_are_heard_as_the_loudest_of_them()
    {
        using var stage = Listen();
        var voices = stage.App.Do(() => new[] { 0.2f, 0.8f, 0.5f }.Select(volume => stage.App.Sound.Play("Hit", volume)).ToArray());
        voices[2].Stop();
        Assert.True(voices[0].Playing && voices[1].Playing);
        stage.Step(3);
        stage.App.Do(() => stage.App.Sound.Play("Hit", 0.3f));
        // 0.2 starts the clip, 0.8 only raises its gain and 0.5 changes nothing. Stopping that
        // last voice leaves the shared sound alone, and after three frames the clip starts anew.
        Assert.Equal(["Hit 0.2", "0.8", "Hit 0.3"], ear.Heard);
    }

    [Fact]
    public void What_begins_while_the_game_is_silent_is_not_heard_later_unless_it_goes_on()
    {
        using var stage = Listen();
        stage.App.Sound.Held = true;
        var knock = stage.App.Do(() => stage.App.Sound.Play("Hit"));
        stage.Step(3);
        stage.App.Do(() => stage.App.Sound.Play("Hit", loop: true));
        stage.App.Sound.Held = false;
        // The knock counts as playing though the device was never told of it; the one start is the
        // loop's.
        Assert.True(knock.Playing);
        Assert.Equal(["Hit 1"], ear.Heard);
    }

    [Fact]
    public void Many_sounds_at_once_never_pass_the_devices_end()
    {
        float[] samples = [0, 0.5f, -0.7f, 0.9f, -1.5f, 12];
        // Works in place: values up to 0.7 stay as they are, and louder ones are pressed together
        // below 1, so that even 12 ends between 0.95 and 1.
        Loudness.Soften(samples);
        Assert.Equal([0, 0.5f, -0.7f], samples[..3]);
        Assert.True(samples[3] is > 0.7f and < 0.9f && samples[4] is < -0.8f and > -1 && samples[5] is > 0.95f and < 1);
    }

    [LinuxFact("libasound.so.2")]
    public async Task The_first_output_may_come_long_after_the_start()
    {
        using var game = Program.Start("output", folder, audio: "alsa");
        Assert.StartsWith("No sound: ", await game.StandardOutput.ReadLineAsync().WaitAsync(TimeSpan.FromMinutes(1)));
        Assert.Equal("open", await game.StandardOutput.ReadLineAsync().WaitAsync(TimeSpan.FromMinutes(1)));
        await game.WaitForExitAsync();
    }

    /// <summary>So short that the output hasn't been closed.</summary>
    [LinuxFact]
    public async Task After_a_short_pause_the_game_is_heard_again()
    {
        WriteClip(folder, "Knock");
        using var game = Program.Start("pause", folder);
        Assert.Equal("heard", await game.StandardOutput.ReadLineAsync().WaitAsync(TimeSpan.FromMinutes(1)));
        await game.WaitForExitAsync();
    }

    internal static void PlayAfterAShortPause(string folder)
    {
        var assets = new Assets(folder);
        using var speakers = new Speakers(assets, new Log());
        speakers.Paused = false;
        while (speakers.Feed(48000) == null) Thread.Sleep(20);
        speakers.Paused = true;
        speakers.Paused = false;
        speakers.Start(Path.Combine(assets.Folder, "sounds/Knock.wav"), gain: 1, pitch: 1, loop: true);
        // Gives up after 30 seconds, before the test's own minute is over, so a failure reads
        // "silent" instead of a timeout.
        var isHeard = SpinWait.SpinUntil(() => Program.IsHeard(folder), TimeSpan.FromSeconds(30));
        Console.WriteLine(isHeard ? "heard" : "silent");
    }

    internal static void PlayBeforeThereIsAnOutput(string folder)
    {
        var hasFailed = new ManualResetEventSlim();
        var log = new Log
        {
            Written = line =>
            {
                Console.WriteLine(line);
                hasFailed.Set();
            },
        };
        using var speakers = new Speakers(new Assets(folder), log);
        speakers.Paused = false;
        // The settings must not appear before the first try has failed and been logged, or the
        // test would not read the failure as its first line.
        hasFailed.Wait();
        File.WriteAllText(Path.Combine(folder, Program.SoundCards), "pcm.!default { type null }");
        while (speakers.Feed(48000) == null)
        {
            speakers.OnOutputAdded();
            Thread.Sleep(20);
        }
        Console.WriteLine("open");
    }

    /// <summary>
    /// Both the device and the playback it hands out, so starts, gains and stops stand in one list
    /// in the order they came. Pitch and loop are left out of it.
    /// </summary>
    sealed class Ear : ISoundDevice, ISoundPlayback
    {
        public List<string> Heard { get; } = [];
        public bool Paused { set { } }
        public float Gain { set => Heard.Add($"{value}"); }
        public void Stop() => Heard.Add("stop");
        public void Dispose() { }

        public ISoundPlayback Start(string clip, float gain, float pitch, bool loop)
        {
            Heard.Add($"{Path.GetFileNameWithoutExtension(clip)} {gain}");
            return this;
        }
    }
}
