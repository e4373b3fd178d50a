using System.Diagnostics;

namespace Strivane.Stage.Tests;

/// <summary>What some tests need as a program of its own: to kill it, or to use its window.</summary>
static class Program
{
    static readonly Dictionary<string, Action<string>> programs = new()
    {
        ["settings"] = SettingsTests.WriteForEver,
        ["window"] = WindowTests.PlayInWindow,
        ["gamepad"] = GamepadTests.PlayWithGamepad,
        ["output"] = SoundTests.PlayBeforeThereIsAnOutput,
        ["pause"] = SoundTests.PlayAfterAShortPause,
        ["place"] = WindowPlaceTests.PlayWhereItWas,
    };

    static void Main(string[] args) => programs[args[0]](args[1]);

    // In which a program's sounds end up, instead of in the speakers.
    const string Recording = "heard.raw";

    /// <summary>The file that tells a program with the audio driver "alsa" which outputs there are.</summary>
    public const string SoundCards = "asound.conf";

    /// <summary>Starts one of the programs; the test reads what it writes.</summary>
    public static Process Start(string program, string folder, string display = "", string audio = "disk") =>
        Process.Start(StartInfo(program, folder, display, audio))!;

    public static FileStream OpenRecording(string folder) =>
        new(Path.Combine(folder, Recording), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.ReadWrite);

    /// <summary>Whether more than silence has been recorded. It may be written anew meanwhile, so its length means nothing.</summary>
    public static bool IsHeard(string folder)
    {
        using var recording = OpenRecording(folder);
        var sound = new MemoryStream();
        recording.CopyTo(sound);
        return sound.ToArray().Any(static part => part != 0);
    }

    static ProcessStartInfo StartInfo(string program, string folder, string display, string audio) =>
        new("dotnet", [typeof(Program).Assembly.Location, program, folder])
        {
            Environment =
            {
                ["DISPLAY"] = display,
                ["WAYLAND_DISPLAY"] = null,
                ["SDL_VIDEODRIVER"] = display == "" ? "dummy" : null,
                ["SDL_AUDIODRIVER"] = audio,
                ["ALSA_CONFIG_PATH"] = Path.Combine(folder, SoundCards),
                ["SDL_AUDIO_DISK_OUTPUT_FILE"] = Path.Combine(folder, Recording),
            },
            RedirectStandardOutput = true,
        };
}
