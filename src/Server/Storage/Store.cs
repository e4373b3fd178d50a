using Microsoft.Data.Sqlite;

namespace Strivane.Server;

/// <summary>
/// The server's records, by their class and an id. Nobody saves: what a piece of work has read is compared when it ends, and
/// stored if it differs. So keep ids from one piece of work to the next, never records. The class's name is part of the key.
/// </summary>
public sealed class Store : IDisposable
{
    const int Remembered = 20_000;

    readonly Dictionary<string, Entry> entries = [];
    readonly List<Entry> inHand = [], unwritten = [];
    readonly HashSet<string> missed = [];
    readonly DatabaseFile? file;
    Upkeep? upkeep;

    /// <summary>A store in memory only.</summary>
    public Store() => Database = new(":memory:");

    Store(DatabaseFile file, bool mayBeginAnew)
    {
        this.file = file;
        Database = file.Open(mayBeginAnew);
    }

    internal Database Database { get; private set; }

    /// <summary>
    /// False for a while after a server was killed: until its file has been checked, a record may be there and not be found.
    /// </summary>
    internal bool IsSure => file?.IsSure ?? true;

    /// <summary>Damage may have cost players of whom nothing is known any longer.</summary>
    internal bool MayLackPlayers => file is { CanMend: false } || Find<Loss>(Loss.Id) != null;

    /// <summary>The store in a folder that only this user can read. What a damaged file still holds goes on in a new one.</summary>
    /// <param name="mayBeginAnew">Whether its owner has said so, if nothing can be read and there is no copy.</param>
    /// <exception cref="LostException">He hasn't.</exception>
    /// <exception cref="IOException">The folder can't hold it.</exception>
    public static Store Open(string folder, Action<string> log, bool mayBeginAnew = false)
    {
        if (OperatingSystem.IsWindows()) Directory.CreateDirectory(folder);
        else Directory.CreateDirectory(folder, UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute);
        try { return new(new DatabaseFile(folder, log), mayBeginAnew); }
        catch (SqliteException fault)
        {
            throw new IOException($"The server's database in {folder} can't be opened: {fault.Message}", fault);
        }
    }

    public T? Find<T>(string id) where T : class => Take(Key<T>(id), typeof(T)).Record as T;

    /// <summary>For who can do without a record that can't be read, or make it again.</summary>
    internal T? FindWhole<T>(string id) where T : class => Readable<T>(Key<T>(id)) as T;

    internal T? FindWhole<T>(string id, out bool isDamaged) where T : class
    {
        isDamaged = false;
        try { return Find<T>(id); }
        catch (DamagedException)
        {
            isDamaged = true;
            return null;
        }
    }

    /// <summary>The record, which begins with its defaults if there was none that can be read.</summary>
    public T Get<T>(string id) where T : class, new() => FindWhole<T>(id) ?? Put(id, new T());

    /// <summary>Adds or replaces a record. One with an end is swept away some time after it.</summary>
    public T Put<T>(string id, T record, DateTime? until = null) where T : class
    {
        var entry = Take(Key<T>(id));
        entry.Record = record;
        entry.NewUntil = until?.Ticks;
        return record;
    }

    public void Remove<T>(string id) where T : class => Take(Key<T>(id)).Record = null;

    /// <summary>The records of a class whose ids begin so, in the order of their ids. One that can't be read is passed over.</summary>
    public List<T> All<T>(string idsFrom = "") where T : class
    {
        var prefix = Key<T>(idsFrom);
        var fresh = unwritten.Concat(inHand).Select(entry => entry.Key).Where(key => key.StartsWith(prefix, StringComparison.Ordinal));
        var keys = Ask(database => database.Keys(prefix)).Union(fresh).Order(StringComparer.Ordinal).ToArray();
        return [.. keys.Select(key => Readable<T>(key)).OfType<T>()];
    }

    public void Dispose()
    {
        upkeep?.Dispose();
        Database.Dispose();
    }

    /// <summary>
    /// The stored ids of a class that begin so, but for records whose end has come. No more are read than asked for; -1 asks for all.
    /// </summary>
    internal string[] Ids<T>(DateTime now, string from = "", int most = -1) =>
        [.. Ask(database => database.Keys(Key<T>(from), now.Ticks, most)).Select(static key => key[Key<T>("").Length..])];

    /// <summary>
    /// A stored record with this text anywhere in it. It reads the whole table, and is only for finding again what damage has
    /// parted.
    /// </summary>
    internal T? Search<T>(string text) where T : class
    {
        if (missed.Contains(text)) return null;
        var key = Ask(database => database.Search(typeof(T).Name, text));
        if (key == null)
        {
            missed.Add(text);
            return null;
        }
        if (file is { CanMend: true } && Load(key, typeof(T)).Record == null) Mend($"{key} isn't found by its key");
        return Find<T>(key[Key<T>("").Length..]);
    }

    /// <summary>Between two batches: a portion of the sweep, or of the daily copy, if one is due. Answers when it must go on.</summary>
    internal DateTime? Tend(DateTime now)
    {
        upkeep ??= new(this, file, now);
        upkeep.Step(now);
        return upkeep.Next;
    }

    /// <summary>Goes on with a new file, which has all that can be read of the damaged one and what is remembered here.</summary>
    internal void Mend(string damage)
    {
        upkeep?.Dispose();
        var damaged = Database;
        Database = file!.MendOrKeep(damage, damaged);
        if (Database == damaged) return;
        // What wasn't found may be there now.
        missed.Clear();
        inHand.RemoveAll(WasMissed);
        foreach (var (key, entry) in entries)
            if (WasMissed(entry)) entries.Remove(key);
        Database.Write(entries.Values
            .Where(static entry => entry is { Json: not null, Record: not null, Unwritten: false })
            .Select(static entry => (entry.Key, entry.Json, entry.Until)));

        static bool WasMissed(Entry entry) => entry is { Json: null, Record: null, Unwritten: false };
    }

    /// <summary>Some stored records of a class whose ids begin so, to be looked at only. No more are read than asked for.</summary>
    internal List<T> Some<T>(string idsFrom, int most) where T : class
    {
        var keys = Ask(database => database.Keys(Key<T>(idsFrom), most: most));
        return [.. keys.Select(key => Readable<T>(key, isLook: true)).OfType<T>()];
    }

    /// <summary>
    /// A record that is only looked at, and so needn't be compared. One that can't be read isn't there: whoever looks at another
    /// player does without him.
    /// </summary>
    internal T? Glance<T>(string id) where T : class => Readable<T>(Key<T>(id), isLook: true) as T;

    /// <summary>What the work under way has read or put.</summary>
    internal T[] InHand<T>() => [.. inHand.Select(entry => entry.Record).OfType<T>()];

    /// <summary>Whether the work under way has changed anything so far.</summary>
    internal bool Changed => inHand.Exists(entry => entry.Differs(entry.Write()));

    /// <summary>Whether it has added a record that no sweep will ever take.</summary>
    internal bool HasLasting => inHand.Exists(static entry => entry is { Json: null, Record: not null, NewUntil: null });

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

    /// <summary>
    /// Writes what was kept since the last time, if there is anything; if the disk refuses, all of that is forgotten.
    /// </summary>
    internal bool Commit()
    {
        var isAnything = unwritten.Count > 0;
        try
        {
            var rows = unwritten.Select(static entry => (entry.Key, entry.Json, entry.Until));
            if (isAnything) Ask(database => database.Write(rows));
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
        return isAnything;
    }

    /// <summary>Leaves only what the file has.</summary>
    internal void Forget()
    {
        entries.Clear();
        entries.TrimExcess();
        inHand.Clear();
        unwritten.Clear();
    }

    /// <summary>Removes records whose end has come, and answers whether those were all.</summary>
    internal bool Sweep(DateTime now, int most)
    {
        if (unwritten.Count > 0) return false;
        var gone = Ask(database => database.Sweep(now.Ticks, most));
        foreach (var key in gone) entries.Remove(key);
        return gone.Count < most;
    }

    /// <summary>The first read that meets damage mends it, and is done again.</summary>
    T Ask<T>(Func<Database, T> work)
    {
        try { return work(Database); }
        catch (SqliteException fault) when (file is { CanMend: true } && Database.IsDamage(fault))
        {
            Mend(fault.Message);
            return work(Database);
        }
    }

    object? Readable<T>(string key, bool isLook = false)
    {
        try { return (isLook ? Load(key, typeof(T)) : Take(key, typeof(T))).Record; }
        catch (DamagedException) { return null; }
    }

    /// <param name="type">None if it will be replaced: then it needn't be readable.</param>
    Entry Take(string key, Type? type = null)
    {
        var entry = Load(key, type);
        if (entry.InHand) return entry;
        entry.InHand = true;
        entry.NewUntil = entry.Until;
        inHand.Add(entry);
        return entry;
    }

    Entry Load(string key, Type? type)
    {
        if (!entries.TryGetValue(key, out var entry))
        {
            var (json, until) = Ask(database => database.Read(key));
            entries[key] = entry = new(key) { Json = json, Until = until, IsNew = json == null };
        }
        if (type != null && entry is { InHand: false, Json: { } kept }) entry.Record ??= Read(key, kept, type);
        return entry;
    }

    /// <summary>What can't be read is as it was on the day before, if the copy has it.</summary>
    object? Read(string key, byte[] json, Type type)
    {
        try { return Records.Read(json, type); }
        catch (Exception fault)
        {
            var former = file?.ReadCopy(key);
            if (former == null) throw new DamagedException(key, fault);
            try { return Records.Read(former, type); }
            catch (Exception) { throw new DamagedException(key, fault); }
        }
    }

    static string Key<T>(string id) => $"{typeof(T).Name}/{id}";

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
