namespace Strivane.Carrom;

/// <summary>After how many pucks in a row the computer's next shot goes astray; the names are keys of the configuration.</summary>
public sealed record StreakPocketData
{
    public int easy { get; set; }
    public int medium { get; set; }
    public int hard { get; set; }
    public int veryHard { get; set; }
}
