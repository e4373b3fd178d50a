using System.Diagnostics;
using System.Runtime.CompilerServices;
using System.Text;

namespace Strivane.Server.Tests;

/// <summary>One of the scripts beside this file, running in Node.js.</summary>
sealed class NodePeer(params string[] arguments) : IDisposable
{
    readonly Process node = Process.Start(new ProcessStartInfo("node", arguments)
    {
        WorkingDirectory = Folder(),
        RedirectStandardInput = true,
        RedirectStandardOutput = true,
        StandardOutputEncoding = Encoding.UTF8,
    })!;

    public Task<string?> Says() => node.StandardOutput.ReadLineAsync().WaitAsync(Real.Patience);

    public void Dispose()
    {
        node.Kill();
        node.WaitForExit();
        node.Dispose();
    }

    static string Folder([CallerFilePath] string source = "") => Path.GetDirectoryName(source)!;

    /// <summary>A test that needs the peers, which ./test brings where it can.</summary>
    public sealed class FactAttribute : Xunit.FactAttribute
    {
        public FactAttribute()
        {
            var program = OperatingSystem.IsWindows() ? "node.exe" : "node";
            var path = Environment.GetEnvironmentVariable("PATH")?.Split(Path.PathSeparator) ?? [];
            var hasNode = path.Any(folder => File.Exists(Path.Combine(folder, program)));
            if (!hasNode || !Directory.Exists(Path.Combine(Folder(), "node_modules", "socket.io")))
                Skip = "It needs Node.js, and `npm ci` in tests/Server/Peers";
        }
    }
}
