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
}
