namespace Strivane.Game;

/// <summary>The large score of a result, left against right. Both numbers are equally large; the loser's is dimmer.</summary>
public sealed class ResultScore : Node
{
    /// <param name="result">How the match ended.</param>
    /// <param name="settings">What was played.</param>
    /// <param name="left">The side that stands on the left.</param>
    public ResultScore(MatchResult result, MatchSettings settings, int left) : base("Score")
    {
        int[] sides = [left, 1 - left];
        var isLong = sides.Max(Of) > 99;
        foreach (var (column, side) in sides.Index())
            Add(new Label($"TxtScore{column + 1}", $"{Of(side)}")
            {
                Style = Letter.Score.At(isLong ? 84 : 112) with { Align = column == 0 ? Align.Right : Align.Left },
                Color = result.Winner == 1 - side ? Palette.GhostLine : Palette.Ivory,
                Place = Place.At((2 * column - 1) * (isLong ? 106 : 116), 2, 160, 130),
            });
        Add(new Box("Colon1") { Fill = Palette.Hint, Radius = 7, Place = Place.At(0, 17, 14, 14) });
        Add(new Box("Colon2") { Fill = Palette.Hint, Radius = 7, Place = Place.At(0, -17, 14, 14) });

        // What the sides raced for: their own colour, or points.
        int Of(int side)
        {
            var tally = result.Tallies[side];
            return settings.isBlackWhite ? tally.Of(settings.GetPlayerCoinTypeOnIndex(side)) : 10 * tally.Score;
        }
    }
}
