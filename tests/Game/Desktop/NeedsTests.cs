using System.Diagnostics;
using System.Runtime.CompilerServices;

namespace Strivane.Game.Tests;

/// <summary>What play, test and pack ask of a machine, on such as ours is not.</summary>
public sealed class NeedsTests : IDisposable
{
    const string Lacks = "This machine lacks something. Run this first: sudo apt-get install";
    const string Useful = "Useful, but not needed: sudo apt-get install";
    const string Silent = "Strivane can't be built, and .NET doesn't say why. Is the disk full, or /tmp?";

    readonly string known = Directory.CreateTempSubdirectory("strivane").FullName;

    public void Dispose() => Directory.Delete(known, recursive: true);

    [DebianTheory]
    [InlineData("libc6:amd64 libx11-6:amd64 libx11-6:i386 fontconfig:amd64 npm:all")]
    [InlineData("libc6:amd64 libc6:i386 libx11-6:i386 fontconfig:amd64", $"{Lacks} libx11-6", $"{Useful} npm")]
    [InlineData("libc6:amd64 libx11-6:amd64", $"{Lacks} fontconfig", $"{Useful} npm")]
    [InlineData("libc6:amd64 libx11-6:amd64 fontconfig:amd64", $"{Useful} npm")]
    [InlineData("")]
    public async Task A_package_counts_for_this_kind_of_machine_only_and_none_where_dpkg_is_a_mere_tool(string installed, params string[] says)
    {
        await File.WriteAllLinesAsync(Path.Combine(known, "status"), installed.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(Entry));
        const string Asked = "dpkg() { echo amd64; }; id() { echo 1000; }; need_packages libx11-6 fontconfig -- npm";
        var ends = says.Any(static line => line.StartsWith(Lacks));
        await Expect(Asked, ends ? 1 : 0, string.Concat(says.Select(static line => $"{line}\n")));
    }

    [Theory]
    [InlineData("true", 0, "")]
    [InlineData("echo A warning", 0, "A warning\n")]
    [InlineData("echo error CS1002: A fault; false", 1, "error CS1002: A fault\n")]
    [InlineData("false", 1, $"{Silent}\n")]
    [InlineData("echo error MSB4166: A child has gone; false", 1, $"error MSB4166: A child has gone\n{Silent}\n")]
    public async Task A_build_that_fails_without_saying_why_asks_whether_there_is_room(string build, int exitCode, string says)
    {
        if (OperatingSystem.IsWindows()) return;
        await Expect($"dotnet() {{ {build}; }}; build dotnet", exitCode, says);
    }

    async Task Expect(string asked, int exitCode, string says)
    {
        var shell = new ProcessStartInfo("bash", ["-c", $". \"$0\"; {asked}", Script()]) { RedirectStandardError = true };
        shell.Environment["DPKG_ADMINDIR"] = known;
        using var asking = Process.Start(shell)!;
        Assert.Equal(says, await asking.StandardError.ReadToEndAsync());
        await asking.WaitForExitAsync();
        Assert.Equal(exitCode, asking.ExitCode);
    }

    static string Entry(string package) =>
        $"""
        Package: {package.Split(':')[0]}
        Status: install ok installed
        Architecture: {package.Split(':')[1]}
        Multi-Arch: {(package.EndsWith(":all") ? "foreign" : "same")}
        Version: 1

        """;

    static string Script([CallerFilePath] string here = "") => Path.GetFullPath("../../../src/Desktop/needs.sh", Path.GetDirectoryName(here)!);

    sealed class DebianTheory : TheoryAttribute
    {
        public DebianTheory()
        {
            if (!File.Exists("/usr/bin/dpkg-query")) Skip = "It asks Debian's dpkg-query";
        }
    }
}
