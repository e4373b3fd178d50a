using Microsoft.Data.Sqlite;

namespace Strivane.Server;

/// <summary>
/// The server's records, by their class and an id. Nobody saves: what a piece of work has read is compared when it ends, and
/// stored if it differs. So keep ids from one piece of work to the next, never records. The class's name is part of the key.
/// </summary>
public sealed class Store : IDisposable
{
    const int Corrupt = 11, NotADatabase = 26;
    const int Remembered = 20_000;

    readonly Dictionary<string, Entry> entries = [];
    readonly List<Entry> inHand = [], unwritten = [];

    /// <summary>A store in memory only.</summary>
    public Store() : this(new Database(":memory:")) { }

    Store(Database database) => Database = database;

    internal Database Database { get; }

    /// <summary>The store in a folder that only this user can read. A damaged file is set aside, and a new one begun.</summary>
    /// <exception cref="IOException">The folder can't hold it.</exception>
    public static Store Open(string folder, Action<string> log)
    {
        if (OperatingSystem.IsWindows()) Directory.CreateDirectory(folder);
        else Directory.CreateDirectory(folder, UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute);
        var path = Path.Combine(folder, "server.db");
        try
        {
            if (OpenSound(path, out var damage) is { } sound) return new(sound);
            log($"The server's database is damaged ({damage}). It is kept as {SetAside(path)}, and a new one begins.");
            return new(new Database(path));
        }
        catch (SqliteException fault)
        {
            throw new IOException($"The server's database {path} can't be opened: {fault.Message}", fault);
        }
    }

    public T? Find<T>(string id) where T : class => Take(Key<T>(id), typeof(T)).Record as T;

    /// <summary>The record, which begins with its defaults if there was none.</summary>
    public T Get<T>(string id) where T : class, new() => Find<T>(id) ?? Put(id, new T());

    /// <summary>Adds or replaces a record. One with an end is swept away some time after it.</summary>
    public T Put<T>(string id, T record, DateTime? until = null) where T : class
    {
        var entry = Take(Key<T>(id), typeof(T));
        entry.Record = record;
        entry.NewUntil = until?.Ticks;
        return record;
    }

    public void Remove<T>(string id) where T : class => Take(Key<T>(id), typeof(T)).Record = null;

    /// <summary>The records of a class whose ids begin so, in the order of their ids.</summary>
    public List<T> All<T>(string idsFrom = "") where T : class
    {
        var prefix = Key<T>(idsFrom);
        var fresh = unwritten.Concat(inHand).Select(entry => entry.Key).Where(key => key.StartsWith(prefix, StringComparison.Ordinal));
        var keys = Database.Keys(prefix).Union(fresh).Order(StringComparer.Ordinal).ToArray();
        return [.. keys.Select(key => Take(key, typeof(T)).Record).OfType<T>()];
    }

    /// <summary>Some stored records of a class whose ids begin so, to be looked at only. No more are read than asked for.</summary>
    internal List<T> Some<T>(string idsFrom, int most) where T : class
    {
        var keys = Database.Keys(Key<T>(idsFrom)).Take(most).ToArray();
        return [.. keys.Select(key => Load(key, typeof(T)).Record).OfType<T>()];
    }

    public void Dispose() => Database.Dispose();

    /// <summary>A record that is only looked at, and so needn't be compared.</summary>
    internal T? Glance<T>(string id) where T : class => Load(Key<T>(id), typeof(T)).Record as T;

    /// <summary>What the work under way has read or put.</summary>
    internal T[] InHand<T>() => [.. inHand.Select(entry => entry.Record).OfType<T>()];

    /// <summary>Whether the work under way has changed anything so far.</summary>
    internal bool Changed => inHand.Exists(entry => entry.Differs(entry.Write()));

    /// <summary>Ends a piece of work: its changes wait for the commit.</summary>
    internal void Keep()
    {
        // All are written first: if one can't be, none has been kept.
        var written = inHand.ConvertAll(entry => entry.Write());
        foreach (var (entry, json) in inHand.Zip(written))
        {
            entry.InHand = false;
            if (!entry.Differs(json)) continue;
            if (!entry.Unwritten) unwritten.Add(entry);
            entry.Json = json;
            entry.Until = entry.NewUntil;
            entry.Unwritten = true;
        }
        inHand.Clear();
    }

    /// <summary>Ends a piece of work as if it had never begun.</summary>
    internal void Undo()
    {
        foreach (var entry in inHand)
        {
            entry.Record = null;
            entry.InHand = false;
        }
        inHand.Clear();
    }

    /// <summary>Writes what was kept since the last time; if the disk refuses, all of that is forgotten.</summary>
    internal void Commit()
    {
        try
        {
            if (unwritten.Count > 0) Database.Write(unwritten.Select(entry => (entry.Key, entry.Json, entry.Until)));
        }
        catch
        {
            Forget();
            throw;
        }
        foreach (var entry in unwritten)
        {
            entry.Unwritten = false;
            // Most new records, such as ledger lines, are never read again, and would only push the players out.
            if (entry.IsNew) entries.Remove(entry.Key);
        }
        unwritten.Clear();
        if (entries.Count > Remembered) Forget();
    }

    /// <summary>Leaves only what the file has.</summary>
    internal void Forget()
    {
        entries.Clear();
        entries.TrimExcess();
        inHand.Clear();
        unwritten.Clear();
    }

    /// <summary>Between two batches: removes the records whose end has come.</summary>
    internal void Sweep(DateTime now)
    {
        if (unwritten.Count == 0 && Database.Sweep(now.Ticks) > 0) Forget();
    }

    Entry Take(string key, Type type)
    {
        var entry = Load(key, type);
        if (entry.InHand) return entry;
        entry.InHand = true;
        entry.NewUntil = entry.Until;
        inHand.Add(entry);
        return entry;
    }

    Entry Load(string key, Type type)
    {
        if (!entries.TryGetValue(key, out var entry))
        {
            var (json, until) = Database.Read(key);
            entries[key] = entry = new(key) { Json = json, Until = until, IsNew = json == null };
        }
        if (entry is { InHand: false, Json: { } kept }) entry.Record ??= Records.Read(kept, type);
        return entry;
    }

    static string Key<T>(string id) => $"{typeof(T).Name}/{id}";

    static Database? OpenSound(string path, out string? damage)
    {
        Database? database = null;
        try
        {
            database = new(path);
            if ((damage = database.Damage()) == null) return database;
        }
        catch (SqliteException fault) when (fault.SqliteErrorCode is Corrupt or NotADatabase)
        {
            damage = fault.Message;
        }
        database?.Dispose();
        return null;
    }

    static string SetAside(string path)
    {
        var aside = Enumerable.Range(1, int.MaxValue).Select(number => $"{path}.damaged-{number}").First(name => !File.Exists(name));
        foreach (var ending in (string[])["", "-wal", "-shm"])
            if (File.Exists(path + ending)) File.Move(path + ending, aside + ending);
        return aside;
    }

    /// <summary>A record as it was last kept, and the object that work is done on.</summary>
    sealed class Entry(string key)
    {
        public readonly string Key = key;
        public byte[]? Json;
        public object? Record;
        public long? Until, NewUntil;
        public bool InHand, Unwritten, IsNew;

        public byte[]? Write() => Record == null ? null : Records.Write(Record, stored: true);

        public bool Differs(byte[]? json) => !json.AsSpan().SequenceEqual(Json) || NewUntil != Until;
    }
}
