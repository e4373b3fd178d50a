namespace Strivane.Server;

/// <summary>
/// Lets who keeps guessing a secret wait. It counts in memory, since the refusal of a wrong guess undoes all that is stored.
/// </summary>
/// <param name="allowed">So many wrong guesses go under one key.</param>
/// <param name="within">So long after the first wrong guess of anybody, all are forgotten.</param>
sealed class Guesses(int allowed, TimeSpan within)
{
    readonly Dictionary<string, int> misses = [];
    DateTime end;

    /// <summary>If so, the right guess must be refused too, or the refusal would tell which one it is.</summary>
    public bool AreSpent(string key, DateTime now) => now < end && misses.GetValueOrDefault(key) >= allowed;

    public void Miss(string key, DateTime now)
    {
        if (now >= end)
        {
            misses.Clear();
            end = now + within;
        }
        misses[key] = misses.GetValueOrDefault(key) + 1;
    }
}
