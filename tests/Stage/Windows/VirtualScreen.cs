using System.Buffers.Binary;
using System.Diagnostics;

namespace Strivane.Stage.Tests;

/// <summary>A screen in memory, usually with a window manager, and a hand at its mouse and keyboard.</summary>
sealed class VirtualScreen : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("strivane").FullName;
    readonly Process server;
    readonly Process? manager;

    public VirtualScreen(bool isManaged = true)
    {
        // It picks a free number by itself and tells it once it is ready.
        server = Start("Xvfb", "-displayfd", "1", "-noreset", "-nolisten", "tcp", "-screen", "0", "1280x1024x24", "-fbdir", folder);
        Display = ":" + server.StandardOutput.ReadLine();
        if (!isManaged) return;
        manager = Start("openbox", "--startup", "echo ready");
        manager.StandardOutput.ReadLine();
    }

    public string Display { get; } = "";

    /// <summary>Runs xdotool and answers what it found.</summary>
    public string Do(params string[] arguments)
    {
        using var tool = Start("xdotool", arguments);
        var answer = tool.StandardOutput.ReadToEnd().Trim();
        tool.WaitForExit();
        return tool.ExitCode == 0 ? answer : throw new InvalidOperationException($"xdotool {string.Join(' ', arguments)} failed");
    }

    /// <summary>The window manager, which sees every click before the window does, is too busy to pass on what is done meanwhile.</summary>
    public void WhileManagerIsBusy(Action meanwhile)
    {
        Signal("STOP");
        meanwhile();
        Signal("CONT");

        void Signal(string name)
        {
            using var shell = Start("sh", "-c", $"kill -{name} {manager!.Id}");
            shell.WaitForExit();
        }
    }

    /// <summary>The colour of a point, read from the server's memory, which has the layout of an XWD file.</summary>
    public uint ColorAt(int x, int y)
    {
        using var screen = new FileStream(Path.Combine(folder, "Xvfb_screen0"), FileMode.Open, FileAccess.Read, FileShare.ReadWrite);
        var head = new byte[100];
        screen.ReadExactly(head);
        int Field(int number) => BinaryPrimitives.ReadInt32BigEndian(head.AsSpan(4 * number));
        const int headerSize = 0, bytesPerLine = 12, colors = 19, colorSize = 12;
        screen.Position = Field(headerSize) + Field(colors) * colorSize + y * Field(bytesPerLine) + x * 4;
        screen.ReadExactly(head, 0, 4);
        return BinaryPrimitives.ReadUInt32LittleEndian(head) & 0xffffff;
    }

    public void Dispose()
    {
        foreach (var process in new[] { manager, server })
        {
            process?.Kill();
            process?.WaitForExit();
            process?.Dispose();
        }
        Directory.Delete(folder, recursive: true);
    }

    Process Start(string program, params string[] arguments) => Process.Start(new ProcessStartInfo(program, arguments)
    {
        Environment = { ["DISPLAY"] = Display },
        RedirectStandardOutput = true,
    })!;
}
