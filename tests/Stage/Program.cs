using System.Diagnostics;

namespace Strivane.Stage.Tests;

/// <summary>What some tests need as a program of its own: to kill it, or to use its window.</summary>
static class Program
{
    static readonly Dictionary<string, Action<string>> programs = new()
    {
        ["settings"] = SettingsTests.WriteForEver,
        ["window"] = WindowTests.PlayInWindow,
    };

    static void Main(string[] args) => programs[args[0]](args[1]);

    /// <summary>Starts one of the programs; the test reads what it writes.</summary>
    public static Process Start(string program, string argument, string display = "") => Process.Start(new ProcessStartInfo("dotnet")
    {
        ArgumentList = { typeof(Program).Assembly.Location, program, argument },
        Environment = { ["DISPLAY"] = display, ["WAYLAND_DISPLAY"] = null },
        RedirectStandardOutput = true,
    })!;
}
