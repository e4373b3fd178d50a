using System.Diagnostics;

namespace Strivane.Game.Tests;

public class CommandLineTests
{
    [Theory]
    [InlineData("--colour")]
    [InlineData("--scene Nowhere")]
    [InlineData("--size 3x")]
    [InlineData("--data")]
    [InlineData("--gallery unused kit-quit Nowhere")]
    public void What_the_program_does_not_know_costs_one_line_and_status_2(string arguments)
    {
        using var program = Process.Start(new ProcessStartInfo("dotnet", $"{Path.Combine(AppContext.BaseDirectory, "Strivane.dll")} {arguments}")
        {
            RedirectStandardError = true,
        })!;
        var said = program.StandardError.ReadToEnd();
        program.WaitForExit();
        Assert.Equal((2, 1), (program.ExitCode, said.TrimEnd().Split('\n').Length));
        Assert.Contains(arguments.Split(' ')[^1], said);
    }
}
