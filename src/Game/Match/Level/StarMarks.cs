namespace Strivane.Game;

/// <summary>The seconds that must be left of a level's time for one, two and three stars.</summary>
public readonly record struct StarMarks(int Total, int One, int Two, int Three)
{
    public StarMarks(int total, LevelStarData level) : this(total, total - level.star1, total - level.star2, total - level.star3) { }

    public int StarsAt(int left)
    {
        if (left >= Three) return 3;
        if (left >= Two) return 2;
        return left >= One ? 1 : 0;
    }

    /// <summary>Where the stretch of so many stars begins on the time bar, from 0 to 1; that of a fourth is the bar's end.</summary>
    public float ShareOf(int stars)
    {
        var seconds = stars switch { 1 => One, 2 => Two, 3 => Three, _ => Total };
        return Math.Clamp(seconds / (float)Math.Max(1, Total), 0, 1);
    }
}
