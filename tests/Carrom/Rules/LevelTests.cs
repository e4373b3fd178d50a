namespace Strivane.Carrom.Tests;

/// <summary>
/// The trick-shot levels hold only for the standard physics: who changes those, or the engine's rounding, learns it here.
/// <c>dotnet run --project tools/Solutions</c> then solves anew what needs it.
/// </summary>
public class LevelTests
{
    [Fact]
    public void Every_level_is_cleared_by_its_solution_without_a_foul_and_in_time_for_three_stars()
    {
        var levels = Level.ReadAll();
        var solutions = Level.ReadSolutions();
        Assert.Equal(120, levels.Length);
        Assert.All(levels, level => Assert.Equal(0, level.LeftBy(solutions[level.levelNo])));
    }
}
