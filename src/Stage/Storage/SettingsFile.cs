using System.Security.Cryptography;

namespace Strivane.Stage;

/// <summary>The table of settings on disk; secret ones stand there as sealed bytes, all others as text.</summary>
sealed class SettingsFile : IDisposable
{
    const int corrupt = 11, notADatabase = 26;

    readonly Sql sql;
    readonly IReadOnlySet<string> secretKeys;
    readonly Seal seal;
    readonly Log log;

    SettingsFile(string folder, IReadOnlySet<string> secretKeys, Log log)
    {
        this.secretKeys = secretKeys;
        this.log = log;
        var sealing = Task.Run(() => new Seal(Path.Combine(folder, "key"), log)); // its library loads as long as SQLite does
        try
        {
            sql = new(PathIn(folder));
            // With a write-ahead log a commit is safe from the program's end without waiting for the disk.
            sql.Script("""
                PRAGMA journal_mode = WAL;
                PRAGMA synchronous = NORMAL;
                CREATE TABLE IF NOT EXISTS settings (key TEXT PRIMARY KEY, value NOT NULL) WITHOUT ROWID;
                """);
            seal = sealing.GetAwaiter().GetResult();
            Read();
        }
        catch
        {
            sql?.Dispose();
            sealing.GetAwaiter().GetResult().Dispose();
            throw;
        }
    }

    /// <summary>What stood in the file when it was opened.</summary>
    public Dictionary<string, string> Values { get; } = [];

    /// <summary>Null when the folder can't hold settings: the game goes on without them. A damaged file is put aside.</summary>
    public static SettingsFile? Open(string folder, IReadOnlySet<string> secretKeys, Log log)
    {
        try
        {
            CreateFolder(folder);
            try
            {
                return new SettingsFile(folder, secretKeys, log);
            }
            catch (SqlException e) when (e.Code is corrupt or notADatabase)
            {
                log.Warn($"The settings are damaged and start anew; the old file is kept as settings.damaged: {e.Message}");
                File.Move(PathIn(folder), Path.Combine(folder, "settings.damaged"), overwrite: true);
                File.Delete(PathIn(folder) + "-wal");
                return new SettingsFile(folder, secretKeys, log);
            }
        }
        catch (Exception e) when (e is SqlException or IOException or UnauthorizedAccessException)
        {
            log.Warn(NothingIsSaved(folder, e));
            return null;
        }
    }

    public static string NothingIsSaved(string folder, Exception why) =>
        $"Nothing is saved, since {folder} can't be written: {why.Message}";

    public void Begin() => sql.Script("BEGIN");
    public void End() => sql.Script("COMMIT");

    public void Write(string key, string value) =>
        sql.Run("INSERT OR REPLACE INTO settings VALUES (?, ?)", key, secretKeys.Contains(key) ? seal.Close(key, value) : value);

    public void Delete(string key)
    {
        sql.Run("DELETE FROM settings WHERE key = ?", key);
        if (secretKeys.Contains(key)) Scrub();
    }

    public void DeleteAll()
    {
        sql.Script("DELETE FROM settings");
        Scrub();
    }

    public void Dispose()
    {
        sql.Dispose();
        seal.Dispose();
    }

    // The key lies beside the file: a secret is only gone when no free page and no old frame of the log holds a copy of it.
    void Scrub() => sql.Script("""
        PRAGMA temp_store = MEMORY;
        VACUUM;
        PRAGMA wal_checkpoint(TRUNCATE);
        """);

    void Read()
    {
        foreach (var row in sql.Run("SELECT key, value FROM settings"))
        {
            if (row[0] is not string key) continue;
            try
            {
                Values[key] = row[1] is byte[] secret ? seal.Open(key, secret) : (string)row[1];
            }
            catch (CryptographicException)
            {
                log.Warn($"Setting {key} can't be decrypted: taken as absent");
            }
        }
    }

    static string PathIn(string folder) => Path.Combine(folder, "settings.db");

    static void CreateFolder(string folder)
    {
        if (OperatingSystem.IsWindows()) Directory.CreateDirectory(folder);
        else Directory.CreateDirectory(folder, UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute);
    }
}
