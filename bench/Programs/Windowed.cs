using System.Diagnostics;
using Strivane.Game;

namespace Strivane.Bench;

/// <summary>The real program in a window, for a guest who has played before; without a screen it gets one in memory.</summary>
sealed class Windowed : IDisposable
{
    /// <summary>The log's words for the first frame.</summary>
    public static readonly string[] FirstFrame = ["The first frame is shown"];

    /// <summary>The log's words for the menu with a profile from the server.</summary>
    public static readonly string[] Ready = ["The scene IntroScene is shown", "GetProfileCallback"];

    const int Starts = 15;

    static readonly TimeSpan patience = TimeSpan.FromSeconds(30);

    readonly Built program = new();
    readonly Process? screen;
    readonly string? display = Environment.GetEnvironmentVariable("DISPLAY");

    public Windowed()
    {
        if (OperatingSystem.IsLinux() && display == null && Environment.GetEnvironmentVariable("WAYLAND_DISPLAY") == null)
        {
            string[] options = ["-displayfd", "1", "-noreset", "-nolisten", "tcp", "-screen", "0", "1920x1200x24"];
            screen = Process.Start(new ProcessStartInfo("Xvfb", options) { RedirectStandardOutput = true, RedirectStandardError = true })!;
            display = ":" + screen.StandardOutput.ReadLine();
        }
        // Who has seen the menu twice is signed in without being asked.
        using (var settings = new Settings(program.Data, Constant.SecretKeys, new Log()))
        {
            settings.Set(nameof(GameProperties.MainMenuCount), 2);
            Lessons.Pass(settings);
        }
        Built.End(Play(Ready));
        Built.End(Settled()); // long enough to note down what a start needs
    }

    /// <summary>Starts the game and returns when its log has said all of these words, in any order.</summary>
    /// <param name="other">A program to start in place of the usual one.</param>
    public Process Play(string[] until, string? other = null)
    {
        var start = program.With("--verbose");
        start.FileName = other ?? start.FileName;
        start.Environment["DISPLAY"] = display;
        start.RedirectStandardError = true;
        // Without this the game would try to start the session bus, which a desktop has already.
        if (screen != null) start.Environment["DBUS_SESSION_BUS_ADDRESS"] = "disabled:";
        var game = Process.Start(start)!;
        var awaited = until.ToList();
        var reached = new TaskCompletionSource();
        // It reads to the end: a game whose log nobody takes would stand still.
        new Thread(() =>
        {
            using var log = game.StandardError;
            while (log.ReadLine() is { } line)
                if (awaited.RemoveAll(line.Contains) > 0 && awaited.Count == 0) reached.SetResult();
        }).Start();
        if (reached.Task.Wait(patience)) return game;
        Built.End(game);
        throw new InvalidOperationException($"The game never said \"{awaited[0]}\"");
    }

    /// <summary>
    /// The median of some starts, in milliseconds. If STRIVANE_PROGRAM names another program, such as a packed one, that starts in
    /// turn with the usual one, and has a figure of its own.
    /// </summary>
    public IEnumerable<(string, double, string)> TimeTo(string name, string[] words)
    {
        var other = Environment.GetEnvironmentVariable("STRIVANE_PROGRAM");
        var usual = new double[Starts];
        var packed = new double[Starts];
        for (var i = 0; i < Starts; i++)
        {
            usual[i] = Time(words);
            if (other != null) packed[i] = Time(words, other);
        }
        yield return (name, Median(usual), "ms");
        if (other != null) yield return (name + "-packed", Median(packed), "ms");
    }

    double Time(string[] words, string? program = null)
    {
        var begin = Stopwatch.GetTimestamp();
        var game = Play(words, program);
        var time = Stopwatch.GetElapsedTime(begin).TotalMilliseconds;
        Built.End(game);
        return time;
    }

    static double Median(double[] times) => times.Order().ElementAt(times.Length / 2);

    /// <summary>A game that has come to rest in the menu, beside its own server.</summary>
    public Process Settled()
    {
        var game = Play(Ready);
        Thread.Sleep(TimeSpan.FromSeconds(4));
        game.Refresh();
        return game;
    }

    public void Dispose()
    {
        if (screen != null) Built.End(screen);
        program.Dispose();
    }
}
