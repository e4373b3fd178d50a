using System.Security.Cryptography;

namespace Strivane.Stage;

/// <summary>The table of settings on disk; secret ones stand there as sealed bytes, all others as text.</summary>
sealed partial class SettingsFile : IDisposable
{
    /// <summary>
    /// Each value stands twice, in tables of their own: a guest's only key is among them, and one bad page mustn't cost him his account.
    /// </summary>
    const string Tables = """
        CREATE TABLE IF NOT EXISTS settings (key TEXT PRIMARY KEY, value NOT NULL) WITHOUT ROWID;
        CREATE TABLE IF NOT EXISTS copies (key TEXT PRIMARY KEY, value NOT NULL) WITHOUT ROWID;
        CREATE TRIGGER IF NOT EXISTS copy AFTER INSERT ON settings
        BEGIN INSERT OR REPLACE INTO copies VALUES (new.key, new.value); END;
        CREATE TRIGGER IF NOT EXISTS forget AFTER DELETE ON settings
        BEGIN DELETE FROM copies WHERE key = old.key; END;
        """;

    /// <summary>Bytes that are no text, and those of an empty page.</summary>
    const string SignsOfDamage = "\ufffd\0";

    readonly Sql sql;
    readonly IReadOnlySet<string> secretKeys;
    readonly Seal seal;
    readonly SpareValues spare;

    SettingsFile(string folder, IReadOnlySet<string> secretKeys, IReadOnlyList<string> spareKeys, Log log)
    {
        this.secretKeys = secretKeys;
        var sealing = Task.Run(() => OpenSeal(folder, log)); // its library loads as long as SQLite does
        try
        {
            if (FaultOf(PathIn(folder)) is { } fault) throw new SqlException(SqlException.Corrupt, fault);
            sql = new(PathIn(folder));
            Prepare(sql);
            seal = sealing.GetAwaiter().GetResult();
            Values = Read(sql.Run("SELECT key, value FROM settings UNION ALL SELECT key, value FROM copies"), seal, log);
            spare = new(folder, spareKeys, seal);
            // The spare is written anew with each of them, so by then all must be there.
            var lost = spare.LostBy(Values);
            foreach (var (key, value) in lost) Values[key] = value;
            foreach (var (key, value) in lost) Write(key, value);
            if (seal.Keys.Count > 1) SealAnew();
            KeyFiles.Complete(folder, seal.Keys[0]);
            spare.Complete(Values);
        }
        catch
        {
            sql?.Dispose();
            sealing.GetAwaiter().GetResult().Dispose();
            throw;
        }
    }

    /// <summary>What stood in the file when it was opened; whoever changes them tells the file.</summary>
    public Dictionary<string, string> Values { get; }

    /// <summary>
    /// What is stored, and its file: null when the folder takes nothing, and the game goes on without. What can be read of a damaged
    /// file goes on in a new one.
    /// </summary>
    public static (SettingsFile? File, Dictionary<string, string> Values) Open(
        string folder, IReadOnlySet<string> secretKeys, IReadOnlyList<string> spareKeys, Log log)
    {
        try
        {
            CreateFolder(folder);
            if (File.Exists(MendedIn(folder))) PutMendedInPlace(folder);
            SettingsFile file;
            try { file = new(folder, secretKeys, spareKeys, log); }
            catch (SqlException damage) when (damage.IsDamage)
            {
                Mend(folder, secretKeys, damage, log);
                file = new(folder, secretKeys, spareKeys, log);
            }
            return (file, file.Values);
        }
        catch (Exception refusal) when (refusal is SqlException or IOException or UnauthorizedAccessException)
        {
            log.Warn(NothingIsSaved(folder, refusal));
            return (null, ReadOnly(folder, log));
        }
    }

    /// <summary>Nothing is locked or mended.</summary>
    public static Dictionary<string, string> Look(string folder, IReadOnlyList<string> spareKeys)
    {
        try
        {
            using var seal = new Seal(KeyFiles.Read(folder));
            var spare = new SpareValues(folder, spareKeys, seal).LostBy([]);
            // An older version made no spare.
            return spare.ContainsKey(spareKeys[0]) ? spare : Read(ReadPastDamage(folder), seal, new Log());
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { return []; }
    }

    public static string NothingIsSaved(string folder, Exception why) =>
        $"Nothing is saved, since {folder} can't be written: {why.Message}";

    public void Begin() => sql.Script("BEGIN");
    public void End() => sql.Script("COMMIT");

    public void Write(string key, string value)
    {
        Write(sql, key, value, secretKeys.Contains(key) ? seal : null);
        if (spare.Has(key)) spare.Keep(Values);
    }

    public void Delete(string key)
    {
        sql.Run("DELETE FROM settings WHERE key = ?", key);
        if (spare.Has(key)) spare.Keep(Values);
        if (secretKeys.Contains(key)) Scrub();
    }

    public void DeleteAll()
    {
        sql.Script("DELETE FROM settings");
        spare.Keep(Values);
        Scrub();
    }

    public void Dispose()
    {
        sql.Dispose();
        seal.Dispose();
    }

    static void Prepare(Sql sql)
    {
        // With a write-ahead log a commit is safe from the program's end without waiting for the disk.
        sql.Script($"""
            PRAGMA journal_mode = WAL;
            PRAGMA synchronous = NORMAL;
            {Tables}
            """);
        // Some damage shows only at the next write.
        var verdict = (string)sql.Run("PRAGMA quick_check(1)")[0][0];
        if (verdict != "ok") throw new SqlException(SqlException.Corrupt, verdict.ReplaceLineEndings(" "));
        // An older version made no copies. To look first is to wait for nobody who writes.
        if (sql.Run("SELECT key FROM settings WHERE key NOT IN (SELECT key FROM copies) LIMIT 1").Count > 0)
            sql.Script("INSERT OR IGNORE INTO copies SELECT key, value FROM settings");
    }

    /// <summary>Some secrets were sealed with a key that is about to be given up. They reach the disk before that.</summary>
    void SealAnew()
    {
        Begin();
        foreach (var key in secretKeys.Where(Values.ContainsKey)) Write(sql, key, Values[key], seal);
        End();
        Scrub();
        spare.Keep(Values);
    }

    // The key lies beside the file: a secret is only gone when no free page and no old frame of the log holds a copy of it.
    void Scrub() => sql.Script("""
        PRAGMA temp_store = MEMORY;
        VACUUM;
        PRAGMA wal_checkpoint(TRUNCATE);
        """);

    /// <summary>Of rows with the same key the first one holds that can be read and is whole.</summary>
    static Dictionary<string, string> Read(IEnumerable<object[]> rows, Seal seal, Log log)
    {
        var values = new Dictionary<string, string>();
        var doubtful = new Dictionary<string, string?>();
        foreach (var row in rows)
        {
            if (row[0] is not string key || values.ContainsKey(key)) continue;
            var text = row[1] is byte[] secret ? Open(seal, key, secret) : (string)row[1];
            if (text == null || text.AsSpan().ContainsAny(SignsOfDamage)) doubtful.TryAdd(key, text);
            else values[key] = text;
        }
        foreach (var (key, text) in doubtful)
        {
            if (values.ContainsKey(key)) continue;
            if (text != null) values[key] = text;
            else log.Warn($"Setting {key} can't be decrypted: taken as absent");
        }
        return values;
    }

    static string? Open(Seal seal, string key, byte[] secret)
    {
        try { return seal.Open(key, secret); }
        catch (CryptographicException) { return null; }
    }

    static void Write(Sql sql, string key, string value, Seal? seal) =>
        sql.Run("INSERT OR REPLACE INTO settings VALUES (?, ?)", key, seal == null ? value : seal.Close(key, value));

    static Seal OpenSeal(string folder, Log log)
    {
        var keys = KeyFiles.Read(folder);
        return new(keys.Count > 0 ? keys : [KeyFiles.Make(folder, log)]);
    }

    static string PathIn(string folder) => Path.Combine(folder, "settings.db");

    static void CreateFolder(string folder)
    {
        if (OperatingSystem.IsWindows()) Directory.CreateDirectory(folder);
        else Directory.CreateDirectory(folder, UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute);
    }
}
