using Microsoft.Data.Sqlite;
using SQLitePCL;

namespace Strivane.Server;

/// <summary>
/// Copies the database some pages at a time, with turns for the players in between, and then has the copy checked on a worker.
/// What players change meanwhile goes into the copy, too.
/// </summary>
sealed class DailyCopy : IDisposable
{
    const int PagesAtOnce = 100;

    readonly string path;
    readonly SqliteConnection target;
    sqlite3_backup? copying;
    Task<string?>? checking;

    public DailyCopy(Database source, string path)
    {
        this.path = path;
        DatabaseFile.MakePrivate(path);
        target = Database.Connect(path);
        using var settings = Database.Command(target, "PRAGMA journal_mode = OFF; PRAGMA synchronous = OFF", 0);
        settings.ExecuteNonQuery();
        copying = raw.sqlite3_backup_init(target.Handle, "main", source.Handle, "main");
    }

    public bool IsChecking => checking != null;

    /// <summary>What is wrong with the copy, and so with the database; null if nothing is. Only once it is done.</summary>
    /// <exception cref="SqliteException">It couldn't be checked.</exception>
    /// <exception cref="IOException">The disk has refused it.</exception>
    public string? Damage => checking!.GetAwaiter().GetResult();

    /// <summary>Goes on a little, and answers whether it is done.</summary>
    /// <exception cref="SqliteException">The disk has no room for it, or the database can't be read.</exception>
    public bool Step()
    {
        if (checking != null) return checking.IsCompleted;
        var state = raw.sqlite3_backup_step(copying, PagesAtOnce);
        if (state == raw.SQLITE_OK) return false;
        raw.sqlite3_backup_finish(copying);
        copying = null;
        if (state != raw.SQLITE_DONE) throw new SqliteException(raw.sqlite3_errstr(state).utf8_to_string(), state);
        checking = Task.Run(Check);
        return false;
    }

    /// <summary>Puts the copy in the place of the former one.</summary>
    public void Keep(string place)
    {
        target.Dispose();
        File.Move(path, place, overwrite: true);
    }

    public void Dispose()
    {
        if (copying != null) raw.sqlite3_backup_finish(copying);
        if (checking is { IsCompleted: false })
        {
            raw.sqlite3_interrupt(target.Handle);
            Task.WaitAny(checking);
        }
        target.Dispose();
        DatabaseFile.Discard(path);
    }

    string? Check()
    {
        var damage = Database.Check(target);
        if (damage != null) return damage;
        using var file = File.OpenHandle(path, FileMode.Open, FileAccess.ReadWrite, FileShare.ReadWrite);
        RandomAccess.FlushToDisk(file);
        return null;
    }
}
