using System.Diagnostics;

namespace Strivane.Game.Tests;

/// <summary>What a program that was compiled ahead of time could lack without a word.</summary>
[Trait(RealProgram.Starts, RealProgram.Itself)]
public sealed class PackedTests : IDisposable
{
    /// <summary>Only the tests' build has these.</summary>
    static readonly string[] forDevelopers = ["ad-test", "cheats"];

    readonly string folder = Directory.CreateTempSubdirectory("strivane").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [OtherFact]
    public async Task Its_previews_are_those_of_the_usual_build()
    {
        using var program = Process.Start(RealProgram.With("--gallery", folder))!;
        await program.WaitForExitAsync();
        Assert.Equal(0, program.ExitCode);
        // One after the other, as the program draws them.
        var previews = Gallery.Previews.Where(static preview => !forDevelopers.Contains(preview.Name));
        var others = previews.Where(preview => !IsDrawnAs(preview, Path.Combine(folder, preview.Name + ".png")));
        Assert.Equal([], others.Select(static preview => preview.Name));
    }

    /// <summary>Many a friend only takes the program out of the archive.</summary>
    [OtherFact(isWhole: true)]
    public async Task Without_the_files_that_came_with_it_it_says_what_to_do()
    {
        var lone = Path.Combine(folder, Path.GetFileName(RealProgram.Other!));
        File.Copy(RealProgram.Other!, lone);
        using var program = Process.Start(new ProcessStartInfo(lone) { RedirectStandardError = true })!;
        var said = await program.StandardError.ReadToEndAsync();
        await program.WaitForExitAsync();
        Assert.Equal(1, program.ExitCode);
        Assert.Contains("Unpack the whole archive", Assert.Single(said.Trim().Split('\n')));
    }

    static bool IsDrawnAs(Gallery.Preview preview, string file)
    {
        using var stage = preview.Play();
        // This build has tools for developers on its boards.
        foreach (var tool in stage.App.Root.All().OfType<TuningButton>().ToArray()) tool.Active = false;
        stage.Save(file + ".ours", 1080);
        return File.ReadAllBytes(file).SequenceEqual(File.ReadAllBytes(file + ".ours"));
    }

    /// <summary>A test that compares another program with the one built with the tests.</summary>
    sealed class OtherFact : FactAttribute
    {
        /// <param name="isWhole">It asks for a program that holds all of the game's code, and is the first to speak.</param>
        public OtherFact(bool isWhole = false)
        {
            if (RealProgram.Other == null) Skip = "It plays a packed game, which STRIVANE_PROGRAM names";
            else if (isWhole && File.Exists(Path.Combine(Path.GetDirectoryName(RealProgram.Other)!, "Strivane.dll")))
                Skip = "Where .NET comes along, its own starter speaks first";
        }
    }
}
