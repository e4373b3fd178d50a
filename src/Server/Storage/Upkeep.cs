using Microsoft.Data.Sqlite;

namespace Strivane.Server;

/// <summary>
/// What the store does for itself: it sweeps away what has ended, and keeps a checked copy of the day before.
/// Both go a portion at a time, with turns for the players in between. What the disk refuses is said once, and tried again when it
/// would have been due anyway.
/// </summary>
sealed class Upkeep(Store store, DatabaseFile? file, DateTime start) : IDisposable
{
    /// <summary>Records that are swept at once: some thousandths of a second.</summary>
    const int Portion = 200;

    static readonly TimeSpan
        pause = TimeSpan.FromMilliseconds(5),
        pauseOfCheck = TimeSpan.FromMilliseconds(100),
        untilFirst = TimeSpan.FromMinutes(1),
        untilCheck = TimeSpan.FromSeconds(1),
        betweenSweeps = TimeSpan.FromMinutes(1),
        betweenCopies = TimeSpan.FromDays(1);

    DateTime sweepAt = start + untilFirst;
    DateTime copyAt = file switch
    {
        null => DateTime.MaxValue,
        { IsSure: true } => start + untilFirst,
        _ => start + untilCheck,
    };
    DailyCopy? copy;
    bool isSweeping, isSweepRefused;

    /// <summary>When to go on with what has begun. What hasn't can wait for the next batch.</summary>
    public DateTime? Next
    {
        get
        {
            var isCopying = copy != null || file is { IsSure: false };
            return (isSweeping, isCopying) switch
            {
                (true, true) => sweepAt < copyAt ? sweepAt : copyAt,
                (true, false) => sweepAt,
                (false, true) => copyAt,
                _ => null,
            };
        }
    }

    /// <summary>Between two batches.</summary>
    public void Step(DateTime now)
    {
        if (sweepAt <= now) sweepAt = now + Sweep(now);
        if (copyAt <= now) copyAt = now + Copy(now);
    }

    public void Dispose()
    {
        copy?.Dispose();
        copy = null;
    }

    /// <summary>Answers after what time to go on.</summary>
    TimeSpan Sweep(DateTime now)
    {
        try
        {
            isSweeping = !store.Sweep(now, Portion);
            if (!isSweeping) store.Database.EmptyLog();
            isSweepRefused = false;
        }
        catch (SqliteException fault)
        {
            if (!isSweepRefused) file?.Log($"Error: the server can't sweep away what has ended: {fault.Message}");
            isSweepRefused = true;
            isSweeping = false;
        }
        return isSweeping ? pause : betweenSweeps;
    }

    /// <summary>Answers the same.</summary>
    TimeSpan Copy(DateTime now)
    {
        // A copy of a day to come was made while the machine's clock was wrong.
        var next = file!.CopiedAt is { } last && last <= now ? last + betweenCopies : DateTime.MinValue;
        if (copy == null && file.IsSure && next > now) return next - now;
        try
        {
            copy ??= new(store.Database, file.Copy + ".new");
            if (!copy.Step()) return copy.IsChecking ? pauseOfCheck : pause;
            if (copy.Damage is { } damage) return Mend(damage);
            file.IsSure = true;
            if (next <= now) copy.Keep(file.Copy);
        }
        catch (SqliteException fault) when (Database.IsDamage(fault)) { return Mend(fault.Message); }
        catch (Exception fault) when (fault is SqliteException or IOException or UnauthorizedAccessException)
        {
            file.Log($"Error: the server's database can't be copied: {fault.Message}");
            // The check can't be made, so nobody may wait for it.
            file.IsSure = true;
        }
        Dispose();
        return betweenCopies;
    }

    // The new file has no copy yet. If the damage couldn't be mended, as on a full disk, the next try is a day away.
    TimeSpan Mend(string damage)
    {
        store.Mend(damage);
        return file!.CanMend ? untilFirst : betweenCopies;
    }
}
