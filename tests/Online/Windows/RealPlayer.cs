using System.Collections.Concurrent;
using System.Diagnostics;
using System.Numerics;
using Strivane.Stage.Tests;

namespace Strivane.Game.Tests;

/// <summary>The real program on a screen of its own, with a hand at its mouse. All that is known of it is its log.</summary>
sealed class RealPlayer : IDisposable
{
    public const int Width = 960, Height = 540;

    /// <summary>At a table of four, three others with luck may keep the board for two minutes.</summary>
    static readonly TimeSpan Patience = TimeSpan.FromSeconds(300);

    /// <summary>Its words for a shot or a turn that took longer than it may, as happens on a busy machine. Nothing is lost by that.</summary>
    static readonly string[] late =
    [
        "Exceptional case : Show prev shot to user",
        "User Is Waiting for opponent to finish the turn",
        "User turn is exhusted by server",
    ];

    readonly VirtualScreen screen = new();
    readonly ConcurrentQueue<string> said = new();
    readonly Process program;

    /// <param name="environment">Other than usual: it hears nothing, and has no desktop.</param>
    public RealPlayer(string data, string serverData, string[]? more = null, Dictionary<string, string>? environment = null)
    {
        using (var settings = new Settings(data, Constant.SecretKeys, new()))
        {
            Lessons.Pass(settings);
            LocalConsent.Allow(settings);
        }
        var start = RealProgram.With(
            ["--data", data, "--server-data", serverData, "--size", $"{Width}x{Height}", "--verbose", "--switches", .. more ?? []]);
        start.Environment["DISPLAY"] = screen.Display;
        start.Environment["SDL_VIDEODRIVER"] = "x11";
        start.Environment["SDL_AUDIODRIVER"] = "dummy";
        start.Environment["DBUS_SESSION_BUS_ADDRESS"] = "disabled:";
        foreach (var (name, value) in environment ?? []) start.Environment[name] = value;
        start.RedirectStandardError = true;
        program = Process.Start(start)!;
        program.ErrorDataReceived += (_, line) => said.Enqueue(line.Data ?? "");
        program.BeginErrorReadLine();
    }

    /// <summary>Where a point of a game in memory lies in this window, if both have the same shape.</summary>
    public static Vector2 Pixel(TestGame game, Vector2 point) =>
        new Vector2(point.X, game.App.WindowHeight - point.Y) * Width / game.App.Width;

    /// <summary>The errors that it has logged.</summary>
    public string[] Faults => [.. said.Where(static line => line.Contains("Error") && !Array.Exists(late, line.Contains))];

    /// <summary>What has followed these words, in each line that holds them.</summary>
    public string[] After(string words) => [.. said.Where(line => line.Contains(words)).Select(line => line.Split(words, 2)[1])];

    public Task Says(string words) => Until(() => After(words).Length > 0, words);

    /// <summary>
    /// Clicks until the game says that it has noticed: what still slides in takes no click. The next one comes late, or on a busy machine
    /// it would meet what the first has opened.
    /// </summary>
    public Task Click(Vector2 at, string until) =>
        Until(() => After(until).Length > 0, until, () => Mouse([.. To(at), "mousedown", "1", "sleep", "0.1", "mouseup", "1"]), every: 20);

    /// <summary>So slowly that a busy machine still draws a frame in between, or it is no pull.</summary>
    public void Pull(Vector2 from, Vector2 to) => Mouse(
    [
        .. To(from), "mousedown", "1", "sleep", "0.4",
        .. To((from + to) / 2), "sleep", "0.4",
        .. To(to), "sleep", "0.4", "mouseup", "1",
    ]);

    /// <summary>What the window's frame and the task bar say.</summary>
    public string Title => screen.Do("getwindowname", Window);

    public void Minimise() => screen.Do("windowminimize", Window);
    public void ComeBack() => screen.Do("windowactivate", Window);

    /// <param name="attempt">Is made again and again, with so many seconds between.</param>
    public async Task Until(Func<bool> holds, string what, Action? attempt = null, int every = 3)
    {
        var clock = Stopwatch.StartNew();
        var next = TimeSpan.FromSeconds(0.7);
        while (!holds())
        {
            Assert.True(clock.Elapsed < Patience && !program.HasExited, $"Waited in vain for \"{what}\":\n{string.Join('\n', Story())}");
            if (attempt != null && clock.Elapsed > next)
            {
                attempt();
                next = clock.Elapsed + TimeSpan.FromSeconds(every);
            }
            await Task.Delay(20);
        }
    }

    public void Dispose()
    {
        program.Kill();
        program.WaitForExit();
        program.Dispose();
        screen.Dispose();
    }

    string Window => field ??= screen.Do("search", "--sync", "--onlyvisible", "--name", "Strivane");

    /// <summary>Where it has been, and its last words.</summary>
    IEnumerable<string> Story() => said.SkipLast(40).Where(line => line.EndsWith(" is shown")).Concat(said.TakeLast(40));

    void Mouse(string[] moves) => screen.Do(moves);

    string[] To(Vector2 pixel) => ["mousemove", "--window", Window, $"{pixel.X:0}", $"{pixel.Y:0}"];
}
