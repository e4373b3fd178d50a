using System.Diagnostics;

namespace Strivane.Game.Tests;

[Trait(RealProgram.Starts, RealProgram.Itself)]
public class CommandLineTests
{
    [Theory]
    [InlineData("--colour")]
    [InlineData("--scene Nowhere")]
    [InlineData("--size 3x")]
    [InlineData("--data")]
    [InlineData("--gallery unused kit-quit Nowhere")]
    [InlineData("--join host:99999")]
    [InlineData("--join ../other")]
    [InlineData("--join https://host/path")]
    [InlineData("--server --listen everywhere")]
    [InlineData("--listen :: --join fd00::20 --join https://host/ --scene Nowhere")]
    [InlineData("--join host --listen 0.0.0.0")]
    [InlineData("--join host --switches")]
    [InlineData("--link words")]
    public async Task What_the_program_does_not_know_costs_one_line_and_status_2(string arguments)
    {
        using var program = new RunningProgram(arguments.Split(' '));
        Assert.Equal(2, await program.Ends());
        Assert.Contains(arguments.Split(' ')[^1], Assert.Single(program.Said));
    }

    [Fact]
    public async Task A_command_in_a_folder_with_a_space_can_be_typed_as_it_is_named()
    {
        var help = RealProgram.With("--help");
        help.Environment["STRIVANE_COMMAND"] = Path.Combine("/Ann's games", "play");
        help.RedirectStandardOutput = true;
        using var program = Process.Start(help)!;
        var said = await program.StandardOutput.ReadToEndAsync();
        var command = OperatingSystem.IsWindows() ? "cd \"\\Ann's games\"\n  .\\play" : @"'/Ann'\''s games/play'";
        Assert.Contains($" {command} [OPTION...]", said.ReplaceLineEndings("\n"));
    }
}
