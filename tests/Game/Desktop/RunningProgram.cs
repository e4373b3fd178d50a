using System.Diagnostics;

namespace Strivane.Game.Tests;

/// <summary>The real program, with a window and speakers that exist only in memory.</summary>
sealed class RunningProgram(string[] arguments, Dictionary<string, string> environment) : IDisposable
{
    /// <summary>Only a test that fails waits so long.</summary>
    public static readonly TimeSpan Patience = TimeSpan.FromSeconds(60);

    readonly Process process = Start(arguments, environment);

    public RunningProgram(params string[] arguments) : this(arguments, []) { }

    /// <summary>What it has written to the terminal, as far as that was waited for.</summary>
    public List<string> Said { get; } = [];

    public Task<string?> Prints() => process.StandardOutput.ReadLineAsync().WaitAsync(Patience);

    /// <summary>Waits for the next line with these words.</summary>
    public async Task<string> Says(string words)
    {
        using var limit = new CancellationTokenSource(Patience);
        while (await process.StandardError.ReadLineAsync(limit.Token) is { } line)
        {
            Said.Add(line);
            if (line.Contains(words)) return line;
        }
        throw new InvalidOperationException($"It ended without saying \"{words}\":\n{string.Join('\n', Said)}");
    }

    /// <summary>Waits for its end, and answers its status.</summary>
    public async Task<int> Ends()
    {
        using var limit = new CancellationTokenSource(Patience);
        while (await process.StandardError.ReadLineAsync(limit.Token) is { } line) Said.Add(line);
        await process.WaitForExitAsync(limit.Token);
        return process.ExitCode;
    }

    /// <summary>Asks it to end, as a system does that shuts down. Windows has no such way.</summary>
    public void Terminate() => Process.Start("sh", ["-c", $"kill {process.Id}"]).WaitForExit();

    public void Kill()
    {
        process.Kill();
        process.WaitForExit();
    }

    public void Dispose()
    {
        Kill();
        process.Dispose();
    }

    static Process Start(string[] arguments, Dictionary<string, string> environment)
    {
        var program = RealProgram.With(arguments);
        program.Environment["SDL_VIDEODRIVER"] = "dummy";
        program.Environment["SDL_AUDIODRIVER"] = "dummy";
        foreach (var (name, value) in environment) program.Environment[name] = value;
        program.RedirectStandardOutput = true;
        program.RedirectStandardError = true;
        return Process.Start(program)!;
    }
}
