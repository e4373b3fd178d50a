using Microsoft.Data.Sqlite;

namespace Strivane.Server;

/// <summary>
/// What the store does for itself: it sweeps away what has ended, and keeps a checked copy of the day before.
/// Both go a portion at a time, with turns for the players in between.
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
        betweenSweeps = TimeSpan.FromHours(1),
        betweenCopies = TimeSpan.FromDays(1);

    DateTime sweepAt = start + untilFirst;
    DateTime copyAt = file switch
    {
        null => DateTime.MaxValue,
        { IsSure: true } => start + untilFirst,
        _ => start + untilCheck,
    };
    DailyCopy? copy;
    bool isSweeping;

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
        if (sweepAt <= now)
        {
            isSweeping = !store.Sweep(now, Portion);
            sweepAt = now + (isSweeping ? pause : betweenSweeps);
        }
        if (copyAt <= now) copyAt = now + Copy(now);
    }

    public void Dispose()
    {
        copy?.Dispose();
        copy = null;
    }

    /// <summary>Answers after what time to go on.</summary>
    TimeSpan Copy(DateTime now)
    {
        var next = (file!.CopiedAt ?? DateTime.MinValue) + betweenCopies;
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
