using Strivane.Server;

namespace Strivane.Bench;

/// <summary>What has become of a player, and what it took.</summary>
/// <param name="Book">His ledger, with one line for each reason.</param>
/// <param name="Pieces">Of cards, those that were of no use any more among them.</param>
/// <param name="Stranded">The matches for which he had no coins, at whatever table.</param>
sealed record Life(DayEnd[] Days, LedgerLine[] Book, int Minutes, int Experience, int Pieces, int GoalChests, int Stranded)
{
    /// <summary>The day on which he reached a level; infinity if he never did.</summary>
    public double DayOfLevel(int level)
    {
        var day = Array.FindIndex(Days, end => end.Level >= level);
        return day < 0 ? double.PositiveInfinity : day + 1;
    }

    public int ShoppingDays(int until) => Days.Take(until).Count(end => end.HasShopped);

    /// <summary>The most days from one on which he bought something to the next.</summary>
    public int LongestWait(int until)
    {
        int[] days = [0, .. Enumerable.Range(0, until).Where(day => Days[day].HasShopped), until - 1];
        return days.Zip(days.Skip(1), (one, next) => next - one).Max();
    }
}

/// <summary>Where he stands at the end of a day.</summary>
/// <param name="Table">The dearest at which he has played so far, by its number.</param>
sealed record DayEnd(int Coins, int Cash, int Level, int Table, int Items, bool HasShopped);
