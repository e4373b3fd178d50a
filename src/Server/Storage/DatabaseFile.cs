using Microsoft.Data.Sqlite;
using Strivane.SqlitePages;

namespace Strivane.Server;

/// <summary>
/// The server's database in its folder, the copy of the day before beside it, and the damaged ones that were set aside.
/// A damaged file is replaced by a new one with all that can still be read, so it costs only what was damaged.
/// </summary>
sealed class DatabaseFile(string folder, Action<string> log)
{
    /// <summary>Bytes up to which a file is read whole at the start, which takes some hundredths of a second.</summary>
    const long Small = 4 << 20;

    static readonly string[] companions = ["-wal", "-shm"];

    readonly string path = Path.Combine(folder, "server.db");

    /// <summary>The copy of the day before.</summary>
    public string Copy => path + ".day-before";

    /// <summary>Whether it was checked, or ended in good order the last time. Else a check follows soon.</summary>
    public bool IsSure { get; set; }

    public Action<string> Log => log;

    /// <summary>False while the last try has failed: else each read would try again.</summary>
    public bool CanMend { get; private set; } = true;

    public DateTime? CopiedAt => File.Exists(Copy) ? File.GetLastWriteTimeUtc(Copy) : null;

    string Mended => path + ".mended";

    /// <summary>What can be read of a damaged copy, while it is needed.</summary>
    string MendedCopy => Copy + ".mended";

    /// <param name="mayBeginAnew">If nothing can be read, and there is no copy.</param>
    /// <exception cref="LostException">So it is, and it may not.</exception>
    public Database Open(bool mayBeginAnew)
    {
        try { return Open(); }
        catch (LostException)
        {
            SetAside();
            if (!mayBeginAnew) throw;
            return OpenNew();
        }
    }

    Database Open()
    {
        if (File.Exists(Mended)) PutInPlace();
        var isEmpty = !File.Exists(path) || new FileInfo(path).Length == 0;
        if (isEmpty && !HasCompany()) return OpenNew();
        if (isEmpty) return Mend("it is empty");
        IsSure = !File.Exists(path + companions[0]);
        return OpenSound(out var damage) ?? Mend(damage);
    }

    /// <summary>Sets the file aside, and opens a new one with what can be read of it.</summary>
    /// <param name="open">The damaged one, if it is open. It is closed as soon as the new one is complete.</param>
    Database Mend(string damage, Database? open = null)
    {
        var unfinished = path + ".new";
        try { return Mend(damage, open, unfinished); }
        catch
        {
            // If the disk has too little room for it, all that is left would be gone.
            Discard(unfinished);
            Discard(MendedCopy);
            throw;
        }
    }

    Database Mend(string damage, Database? open, string unfinished)
    {
        var copy = ReadableCopy();
        var salvage = Salvage.Make(path, copy, Begin(unfinished));
        if (copy == MendedCopy)
        {
            File.Delete(MendedCopy);
            // The next one is due at once.
            File.SetLastWriteTimeUtc(Copy, DateTime.UnixEpoch);
        }
        if (salvage.Players == 0) throw new LostException(path);
        using (var file = File.OpenHandle(unfinished, FileMode.Open, FileAccess.ReadWrite)) RandomAccess.FlushToDisk(file);
        File.Move(unfinished, Mended, overwrite: true);
        open?.Dispose();
        var aside = PutInPlace();
        log($"The server's database was damaged ({damage}), and a new one goes on: {salvage.Report()}.{aside}");
        CanMend = true;
        IsSure = true;
        return new(path);
    }

    /// <summary>The same while the server runs: if there can't be a new file, the damaged one must do.</summary>
    public Database MendOrKeep(string damage, Database open)
    {
        try { return Mend(damage, open); }
        catch (Exception fault) when (fault is SqliteException or UnauthorizedAccessException or IOException)
        {
            CanMend = false;
            IsSure = true;
            log($"Error: the server's database is damaged ({damage}), and can't be mended: {fault.Message}");
            return open.IsOpen ? open : new(path);
        }
    }

    /// <summary>One record as it was on the day before; null if there is no copy, or it can't be read there either.</summary>
    public byte[]? ReadCopy(string key)
    {
        if (!File.Exists(Copy)) return null;
        try
        {
            using var copy = Database.Connect(Copy);
            return Database.Read(copy, key);
        }
        catch (SqliteException) { return null; }
    }

    /// <summary>Only this user can read it, even if the folder is open to others.</summary>
    public static void MakePrivate(string path)
    {
        var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows()) options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        using var file = new FileStream(path, options);
    }

    /// <summary>Deletes what was left unfinished. If that can't be, the next one is written over it.</summary>
    public static void Discard(string path)
    {
        try { File.Delete(path); }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException) { }
    }

    /// <summary>An empty file, in place of one that was left unfinished.</summary>
    static string Begin(string path)
    {
        foreach (var ending in (string[])["", "-journal"]) File.Delete(path + ending);
        MakePrivate(path);
        return path;
    }

    /// <summary>The disk that has damaged the database may have damaged its copy, too.</summary>
    string? ReadableCopy()
    {
        if (!File.Exists(Copy)) return null;
        if (IsWhole(Copy)) return Copy;
        var salvage = Salvage.Make(Copy, copy: null, Begin(MendedCopy));
        log($"The copy of the day before was damaged, too: {salvage.Report()}");
        return MendedCopy;
    }

    static bool IsWhole(string path)
    {
        try
        {
            using var database = Database.Connect(path);
            return Database.IsLaidOut(database) && Database.Check(database) == null;
        }
        catch (SqliteException) { return false; }
    }

    Database OpenNew()
    {
        IsSure = true;
        return new(path);
    }

    // An empty file beside its log, a copy or a damaged one is a loss and no new server.
    bool HasCompany() => new FileInfo(path + companions[0]) is { Exists: true, Length: > 0 }
        || File.Exists(Copy) || Directory.EnumerateFiles(folder, Path.GetFileName(path) + ".damaged-*").Any();

    Database? OpenSound(out string damage)
    {
        damage = FaultOfHeader() ?? "";
        if (damage != "") return null;
        Database? database = null;
        try
        {
            database = new(path);
            damage = FaultOf(database) ?? "";
            if (damage == "") return database;
        }
        catch (SqliteException fault) when (!IsTheMachines(fault))
        {
            damage = fault.Message;
        }
        database?.Dispose();
        return null;
    }

    /// <summary>Looks at what a server couldn't go on with for a moment; of a small file at all.</summary>
    string? FaultOf(Database database)
    {
        var pages = (long)database.Run("PRAGMA page_count")!;
        var length = new FileInfo(path).Length;
        if (length > pages * RawPages.Size) return "its length isn't right";
        if (!database.HasRightLayout) return "its table isn't right";
        if (length > Small) return null;
        IsSure = true;
        return database.Damage();
    }

    string? FaultOfHeader()
    {
        var header = new byte[RawPages.FileHeader];
        using (var file = File.Open(path, FileMode.Open, FileAccess.ReadWrite, FileShare.ReadWrite))
            file.ReadAtLeast(header, header.Length, throwOnEndOfStream: false);
        return RawPages.IsHeader(header) ? null : "its beginning isn't right";
    }

    // No memory, no right, no room, a bad disk, or somebody else at the file: a new one would do no better.
    static bool IsTheMachines(SqliteException fault) => fault.SqliteErrorCode is 3 or 5 or 6 or 7 or 8 or 10 or 13 or 14;

    string PutInPlace()
    {
        var aside = SetAside();
        File.Move(Mended, path);
        return aside == null ? "" : $" The damaged one is kept as {aside}.";
    }

    string? SetAside()
    {
        string[] present = [.. companions.Prepend("").Where(ending => new FileInfo(path + ending) is { Exists: true, Length: > 0 })];
        // Of one that was empty or gone, only the companions stand there.
        var aside = Enumerable.Range(1, int.MaxValue).Select(number => $"{path}.damaged-{number}")
            .First(name => !companions.Prepend("").Any(ending => File.Exists(name + ending)));
        foreach (var ending in present) File.Move(path + ending, aside + ending);
        foreach (var ending in companions.Prepend("")) File.Delete(path + ending);
        return present.Length == 0 ? null : aside;
    }
}
