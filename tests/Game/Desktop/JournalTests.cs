using Strivane.Desktop;

namespace Strivane.Game.Tests;

public sealed class JournalTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("strivane").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Theory]
    [InlineData(false, "Warning: a ?[2Jname|Error: broken|")]
    [InlineData(true, "a shot, 1 < 2|Warning: a ?[2Jname|Error: broken|")]
    public void The_terminal_gets_only_trouble_and_the_file_all_without_marks(bool verbose, string shown)
    {
        var terminal = new StringWriter { NewLine = "|" };
        using (var journal = new Journal(folder, terminal, verbose))
        {
            var log = new Log { Written = journal.Write };
            log.Info("<color=red>a shot</color>, 1 < 2");
            log.Warn("<b>a \e[2Jname</b>");
            log.Error("broken");
        }
        Assert.Equal(shown, terminal.ToString());
        var kept = File.ReadAllLines(Path.Combine(folder, "log.txt")).Select(line => line.Split(' ', 3)[2]);
        Assert.Equal(["a shot, 1 < 2", "Warning: a ?[2Jname", "Error: broken"], kept);
    }

    [Fact]
    public void A_disk_that_takes_nothing_for_a_while_costs_only_the_lines_of_that_time()
    {
        var place = Path.Combine(folder, "log.txt");
        Directory.CreateDirectory(place);
        using (var journal = new Journal(folder, new FullTerminal(), verbose: true))
        {
            journal.Write("refused");
            Directory.Delete(place);
            journal.Write("kept");
        }
        Assert.EndsWith(" kept", Assert.Single(File.ReadAllLines(place)));
    }

    [Fact]
    public void The_files_stay_small_over_many_runs_and_keep_the_newest_lines()
    {
        for (var run = 0; run < 5; run++)
        {
            using var journal = new Journal(folder, TextWriter.Null, verbose: false);
            for (var line = 0; line < 70; line++) journal.Write($"{new string('x', 10_000)} {run}.{line}");
        }
        Assert.InRange(new DirectoryInfo(folder).GetFiles().Sum(file => file.Length), Journal.Largest, 2 * Journal.Largest);
        Assert.EndsWith(" 4.69", File.ReadLines(Path.Combine(folder, "log.txt")).Last());
    }

    [Fact]
    public void Two_programs_that_write_into_one_file_overwrite_nothing()
    {
        if (OperatingSystem.IsWindows()) return; // there it belongs to the first as long as that runs
        using Journal server = new(folder, TextWriter.Null, false), waiting = new(folder, TextWriter.Null, false);
        foreach (var journal in (Journal[])[server, waiting, server, waiting]) journal.Write("a line");
        Assert.Equal(4, File.ReadLines(Path.Combine(folder, "log.txt")).Count(static line => line.EndsWith("Z a line")));
    }

    sealed class FullTerminal : StringWriter
    {
        public override void WriteLine(string? line) => throw new IOException("No space left on device");
    }
}
