using System.Diagnostics;

namespace Strivane.Bench;

/// <summary>The real program, as ./play builds it, with a folder that lasts for one benchmark.</summary>
sealed class Built : IDisposable
{
    static readonly string home = Home();

    // Beside the program: the folder for temporary files may lie in memory, where a commit costs nothing.
    readonly string folder = Path.Combine(home, "bin", $"bench-{Guid.NewGuid():N}");

    public Built()
    {
        var play = Path.Combine(home, OperatingSystem.IsWindows() ? "play.cmd" : "play");
        using var build = Process.Start(new ProcessStartInfo(play, "--help")
        {
            RedirectStandardOutput = true,
        })!;
        build.StandardOutput.ReadToEnd();
        build.WaitForExit();
        if (build.ExitCode != 0) throw new InvalidOperationException("The game can't be built");
        Directory.CreateDirectory(folder);
    }

    public string Data => Path.Combine(folder, "player");
    public string ServerData => Path.Combine(folder, "server");

    public ProcessStartInfo With(params string[] arguments) => new(
        Path.Combine(home, "bin", "play", OperatingSystem.IsWindows() ? "Strivane.exe" : "Strivane"),
        ["--data", Data, "--server-data", ServerData, .. arguments]);

    /// <summary>Ends a program without warning: kill -9.</summary>
    public static void End(Process process)
    {
        process.Kill();
        process.WaitForExit();
        process.Dispose();
    }

    public void Dispose() => Directory.Delete(folder, recursive: true);

    static string Home()
    {
        var folder = AppContext.BaseDirectory;
        while (!File.Exists(Path.Combine(folder, "play"))) folder = Path.GetDirectoryName(folder)!;
        return folder;
    }
}
