using System.Diagnostics;

namespace Strivane.Bench;

/// <summary>The real program in a window; without a screen it gets one in memory.</summary>
sealed class Windowed : IDisposable
{
    static readonly string home = Home();
    readonly string data = Directory.CreateTempSubdirectory("strivane").FullName;
    readonly Process? screen;
    readonly string? display = Environment.GetEnvironmentVariable("DISPLAY");

    public Windowed()
    {
        if (OperatingSystem.IsLinux() && display == null && Environment.GetEnvironmentVariable("WAYLAND_DISPLAY") == null)
        {
            screen = Start("Xvfb", "-displayfd", "1", "-noreset", "-nolisten", "tcp", "-screen", "0", "1920x1200x24");
            display = ":" + screen.StandardOutput.ReadLine();
        }
        using var build = Start(Path.Combine(home, OperatingSystem.IsWindows() ? "play.cmd" : "play"), "--help");
        build.StandardOutput.ReadToEnd();
    }

    /// <summary>Starts the game and returns when the first frame is seen, which is the menu.</summary>
    public Process Play()
    {
        var game = Start(Path.Combine(home, "bin", "play", OperatingSystem.IsWindows() ? "Strivane.exe" : "Strivane"), "--data", data, "--server-data", Path.Combine(data, "server"), "--verbose");
        while (game.StandardError.ReadLine() is { } line)
            if (line.EndsWith("first frame is shown")) return game;
        throw new InvalidOperationException("The game ended before its first frame");
    }

    public static void End(Process process)
    {
        process.Kill();
        process.WaitForExit();
        process.Dispose();
    }

    public void Dispose()
    {
        if (screen != null) End(screen);
        Directory.Delete(data, recursive: true);
    }

    Process Start(string program, params string[] arguments) => Process.Start(new ProcessStartInfo(program, arguments)
    {
        Environment = { ["DISPLAY"] = display },
        RedirectStandardOutput = true,
        RedirectStandardError = true,
    })!;

    static string Home()
    {
        var folder = AppContext.BaseDirectory;
        while (!File.Exists(Path.Combine(folder, "play"))) folder = Path.GetDirectoryName(folder)!;
        return folder;
    }
}
