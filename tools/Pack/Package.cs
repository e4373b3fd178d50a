using System.Diagnostics;
using System.Formats.Tar;
using System.IO.Compression;
using Strivane.Desktop;
using Strivane.Stage;

namespace Strivane.Pack;

/// <summary>The game for one system, with all that it needs. For this machine's own it is compiled ahead of time, if it can be.</summary>
sealed class Package(PlaySystem system)
{
    static readonly string home = Home();

    /// <summary>A place of its own, or each package would have ./play and ./test build anew.</summary>
    static readonly string build = Path.Combine(home, "bin", "pack");

    readonly string folder = Path.Combine(home, "bin", $"Strivane-{system.Name}");

    /// <summary>Answers whether it could be built.</summary>
    public bool Make()
    {
        var isOwn = system == PlaySystem.Own;
        // These targets find the two compilers, and build nothing.
        var isNative = isOwn && Build(native: true, "build", "-t:ResolveFrameworkReferences;SetupOSSpecificProps").Length == 0;
        if (isOwn && !isNative)
            Console.Error.WriteLine("No C compiler, or no ILCompiler from NuGet: the package brings .NET along, and starts more slowly.");
        Console.Error.WriteLine($"Packing Strivane for {system.Name} ...");
        if (Directory.Exists(folder)) Directory.Delete(folder, recursive: true);
        var faults = Build(isNative, "publish", $"-p:PublishDir={FromProject(folder)}/");
        if (faults.Length > 0)
        {
            Console.Error.Write(faults);
            return false;
        }
        // Libraries bring theirs along.
        foreach (var symbols in Directory.GetFiles(folder, "*.pdb")) File.Delete(symbols);
        var notices = new Notices(Path.Combine(build, "obj", "Desktop", "project.assets.json"), system);
        var lacking = system.IsLinux ? Letters.Take(Path.Combine(folder, NotoFont.Folder), notices) : [];
        Write("README.txt", TextForPlayers());
        Write("THIRD-PARTY.txt", $"{notices}");
        if (lacking.Count > 0)
        {
            var languages = string.Join(", ", lacking);
            Console.Error.WriteLine($"Without Debian's fonts-noto-core here, these languages need the friend's own fonts: {languages}.");
        }
        Console.WriteLine(Archive());
        return true;
    }

    static string Home()
    {
        var folder = AppContext.BaseDirectory;
        while (!File.Exists(Path.Combine(folder, "pack"))) folder = Path.GetDirectoryName(folder)!;
        return folder;
    }

    /// <summary>.NET would stumble over an apostrophe in the whole path.</summary>
    static string FromProject(string path) => Path.GetRelativePath(Path.Combine(home, "src", "Desktop"), path);

    /// <summary>Answers what went wrong.</summary>
    string Build(bool native, string verb, params string[] more)
    {
        string[] arguments =
        [
            verb, Path.Combine(home, "src", "Desktop"), "-c", "Release",
            "-p:UseArtifactsOutput=true", $"-p:ArtifactsPath={FromProject(build)}",
            $"-p:PlayOn={system.Id}", $"-p:Native={native}", "-p:CopyOutputSymbolsToPublishDirectory=false",
            "-v", "q", "-clp:ErrorsOnly", .. more,
        ];
        using var dotnet = Process.Start(new ProcessStartInfo("dotnet", arguments) { RedirectStandardOutput = true })!;
        var said = dotnet.StandardOutput.ReadToEnd();
        dotnet.WaitForExit();
        if (dotnet.ExitCode == 0) return "";
        if (said.Contains("NU1301")) return "The packages that it needs come from the network, and that can't be reached.\n";
        return said.Length > 0 ? said : $"dotnet {verb} failed\n";
    }

    string TextForPlayers()
    {
        using var file = new StreamReader(typeof(Package).Assembly.GetManifestResourceStream("players.txt")!);
        return file.ReadToEnd().Replace("KEYS", Keys.Text).Replace("START", system.Start).Replace("COMMAND", system.Command);
    }

    void Write(string name, string text) =>
        File.WriteAllText(Path.Combine(folder, name), text.ReplaceLineEndings(system.IsWindows ? "\r\n" : "\n"));

    string Archive()
    {
        var archive = folder + (system.IsWindows ? ".zip" : ".tar.gz");
        File.Delete(archive);
        if (system.IsWindows) ZipFile.CreateFromDirectory(folder, archive, CompressionLevel.SmallestSize, includeBaseDirectory: true);
        else
        {
            // It keeps the right to run a file, which a zip loses.
            using var packed = new GZipStream(File.Create(archive), CompressionLevel.SmallestSize);
            TarFile.CreateFromDirectory(folder, packed, includeBaseDirectory: true);
        }
        return archive;
    }
}
