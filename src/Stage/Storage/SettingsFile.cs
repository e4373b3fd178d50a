using System.Security.Cryptography;
using Microsoft.Data.Sqlite;

namespace Strivane.Stage;

/// <summary>The table of settings on disk; secret ones stand there as sealed bytes, all others as text.</summary>
sealed class SettingsFile : IDisposable
{
    const int corrupt = 11, notADatabase = 26;

    readonly SqliteConnection connection;
    readonly IReadOnlySet<string> secretKeys;
    readonly Seal seal;
    readonly Log log;

    SettingsFile(string folder, IReadOnlySet<string> secretKeys, Log log)
    {
        this.secretKeys = secretKeys;
        this.log = log;
        var sealing = Task.Run(() => new Seal(Path.Combine(folder, "key"), log)); // its library loads as long as SQLite does
        connection = new SqliteConnection(
            new SqliteConnectionStringBuilder { DataSource = PathIn(folder), Pooling = false, DefaultTimeout = 5 }.ToString());
        try
        {
            connection.Open();
            // With a write-ahead log a commit is safe from the program's end without waiting for the disk.
            Run("""
                PRAGMA journal_mode = WAL;
                PRAGMA synchronous = NORMAL;
                CREATE TABLE IF NOT EXISTS settings (key TEXT PRIMARY KEY, value NOT NULL) WITHOUT ROWID;
                """);
            seal = sealing.GetAwaiter().GetResult();
            Read();
        }
        catch
        {
            connection.Dispose();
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
            catch (SqliteException e) when (e.SqliteErrorCode is corrupt or notADatabase)
            {
                log.Warn($"The settings are damaged and start anew; the old file is kept as settings.damaged: {e.Message}");
                File.Move(PathIn(folder), Path.Combine(folder, "settings.damaged"), overwrite: true);
                File.Delete(PathIn(folder) + "-wal");
                return new SettingsFile(folder, secretKeys, log);
            }
        }
        catch (Exception e) when (e is SqliteException or IOException or UnauthorizedAccessException)
        {
            log.Warn(NothingIsSaved(folder, e));
            return null;
        }
    }

    public static string NothingIsSaved(string folder, Exception why) => $"Nothing is saved, since {folder} can't be written: {why.Message}";

    public void Write(string key, string value) =>
        Run("INSERT OR REPLACE INTO settings VALUES ($key, $value)",
            ("$key", key), ("$value", secretKeys.Contains(key) ? seal.Close(key, value) : value));

    public void Delete(string key)
    {
        Run("DELETE FROM settings WHERE key = $key", ("$key", key));
        if (secretKeys.Contains(key)) Scrub();
    }

    public void DeleteAll()
    {
        Run("DELETE FROM settings");
        Scrub();
    }

    public void Dispose()
    {
        connection.Dispose();
        seal.Dispose();
    }

    // The key lies beside the file: a secret is only gone when no free page and no old frame of the log holds a copy of it.
    void Scrub() => Run("""
        PRAGMA temp_store = MEMORY;
        VACUUM;
        PRAGMA wal_checkpoint(TRUNCATE);
        """);

    void Read()
    {
        using var command = connection.CreateCommand();
        command.CommandText = "SELECT key, value FROM settings";
        using var rows = command.ExecuteReader();
        while (rows.Read())
        {
            var key = rows.GetString(0);
            try
            {
                Values[key] = rows.GetValue(1) is byte[] secret ? seal.Open(key, secret) : rows.GetString(1);
            }
            catch (CryptographicException)
            {
                log.Warn($"Setting {key} can't be decrypted: taken as absent");
            }
        }
    }

    void Run(string sql, params ReadOnlySpan<(string Name, object Value)> parameters)
    {
        using var command = connection.CreateCommand();
        command.CommandText = sql;
        foreach (var (name, value) in parameters)
            command.Parameters.AddWithValue(name, value);
        command.ExecuteNonQuery();
    }

    static string PathIn(string folder) => Path.Combine(folder, "settings.db");

    static void CreateFolder(string folder)
    {
        if (OperatingSystem.IsWindows())
            Directory.CreateDirectory(folder);
        else
            Directory.CreateDirectory(folder, UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute);
    }
}
