/*
 * Checks rules on namespaces and names by reading the game's sources as text and, in one test, by
 * reflection over the loaded assemblies. Read fills Sources once for the class, and the tests only
 * query it. Each query yields the offenders, and NoneOf fails with all of them in its message.
 */
using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;
using Strivane.Carrom;

namespace Strivane.Game.Tests;

/// <summary>The walls inside the game that no compiler holds. They are read from the sources.</summary>
public class WallTests
{
    static readonly (string Path, string Text)[] Sources = Read();

    /// <summary>
    /// The compiler fills in this file's own path, so the sources must still lie where they were
    /// compiled. From tests/Game the relative path leads to src/Game.
    /// </summary>
    static (string, string)[] Read([CallerFilePath] string here = "")
    {
        var game = Path.GetFullPath("../../src/Game", Path.GetDirectoryName(here)!);
        return
        [
            .. from file in Directory.EnumerateFiles(game, "*.cs", SearchOption.AllDirectories)
               let path = Path.GetRelativePath(game, file).Replace('\\', '/')
               where !path.StartsWith("obj/") && !path.StartsWith("bin/")
               select (path, File.ReadAllText(file))
        ];
    }

    /// <summary>
    /// "Modes/Abc/Board.cs" gives "Abc", and a path outside Modes gives null.
    /// </summary>
    static string? ModeOf(string path) => path.Split('/') is ["Modes", var mode, ..] ? mode : null;

    static void NoneOf(IEnumerable<string> faults) => Assert.True(!faults.Any(), string.Join("\n", faults));

    [Fact]
    public void A_mode_has_its_own_namespace_except_for_what_it_shares()
    {
        // Without this, an empty or misplaced source folder would let the queries pass unnoticed.
        Assert.Contains(Sources, source => ModeOf(source.Path) != null);
        // A shared file counts as having no mode. A failed match gives an empty group, which
        // equals the empty text that stands for no mode.
        NoneOf(from source in Sources
               let mode = source.Path.Contains("/Shared/") ? null : ModeOf(source.Path)
               let named = Regex.Match(source.Text, @"^namespace Strivane\.Game\.Modes\.(\w+)", RegexOptions.Multiline).Groups[1].Value
               where named != (mode ?? "")
               select $"{source.Path} belongs into {(mode == null ? "the common namespace" : $"Strivane.Game.Modes.{mode}")}");
    }

    /// <summary>
    /// In the four common folders own is null, so naming any mode is a fault. Inside a mode only
    /// its own name is allowed.
    /// </summary>
    [Fact]
    public void No_mode_names_another_and_the_rooms_below_name_none() => NoneOf(
        from source in Sources
        let own = ModeOf(source.Path)
        where own != null || source.Path.Split('/')[0] is "Hub" or "Match" or "Navigation" or "Services"
        from named in Regex.Matches(source.Text, @"\bModes\.([A-Z]\w+)")
        where named.Groups[1].Value != own
        select $"{source.Path} names {named.Value}");

    [Fact]
    public void No_name_of_the_common_namespace_hides_one_from_below()
    {
        // GetTypes also returns internal types, which can hide a name just as public ones do.
        static IEnumerable<string> NamesBeside(Type one) =>
            one.Assembly.GetTypes().Where(type => type.Namespace == one.Namespace && !type.IsNested).Select(type => type.Name);

        var rooms = new[] { typeof(Engine), typeof(Node), typeof(Popup) };
        var below = rooms.SelectMany(room => room.Assembly.GetExportedTypes()).Where(type => !type.IsNested);
        NoneOf(NamesBeside(typeof(GameManager)).Intersect(below.Select(type => type.Name)));
    }

    /// <summary>
    /// Matches Task and ValueTask, with or without a result type. An async void method is not
    /// matched.
    /// </summary>
    [Fact]
    public void Nobody_drops_a_task_whose_exception_would_be_lost() =>
        NoneOf(from source in Sources where Regex.IsMatch(source.Text, @"\basync (Value)?Task\b") select source.Path);
}
