using System.Diagnostics;

namespace Strivane.Game.Tests;

/// <summary>What a program that was compiled ahead of time could lack without a word.</summary>
[Trait(RealProgram.Starts, RealProgram.Itself)]
public sealed class PackedTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("strivane").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [OtherFact]
    public async Task All_its_previews_are_those_of_the_usual_build()
    {
        var ours = Path.Combine(folder, "ours");
        var its = Path.Combine(folder, "its");
        await Task.WhenAll(Draw(RealProgram.Built("--gallery", ours)), Draw(RealProgram.With("--gallery", its)));
        string[] names = [.. Directory.GetFiles(ours).Select(file => Path.GetFileName(file)!)];
        Assert.Equal(Gallery.Previews.Count, names.Length);
        var others = names.Where(name => !File.ReadAllBytes(Path.Combine(ours, name)).SequenceEqual(File.ReadAllBytes(Path.Combine(its, name))));
        Assert.Equal([], others);
    }

    static async Task Draw(ProcessStartInfo start)
    {
        using var program = Process.Start(start)!;
        await program.WaitForExitAsync();
        Assert.Equal(0, program.ExitCode);
    }

    /// <summary>A test that compares another program with the one built with the tests.</summary>
    sealed class OtherFact : FactAttribute
    {
        public OtherFact()
        {
            if (RealProgram.Other == null) Skip = "Needs STRIVANE_PROGRAM";
        }
    }
}
