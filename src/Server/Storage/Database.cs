using Microsoft.Data.Sqlite;

namespace Strivane.Server;

/// <summary>The one SQLite table in which all records stand, as JSON, by their key.</summary>
sealed class Database : IDisposable
{
    readonly SqliteConnection connection;
    readonly SqliteCommand read, list, write, delete, sweep, begin, commit;

    public Database(string source)
    {
        connection = new(new SqliteConnectionStringBuilder { DataSource = source, Pooling = false, DefaultTimeout = 5 }.ToString());
        try
        {
            connection.Open();
            // The file is this server's alone, which saves two calls to the system at each read. The cache grows only as it is used.
            Run("""
                PRAGMA locking_mode = EXCLUSIVE;
                PRAGMA journal_mode = WAL;
                PRAGMA synchronous = FULL;
                PRAGMA cache_size = -16000;
                PRAGMA wal_autocheckpoint = 4000;
                CREATE TABLE IF NOT EXISTS records (key TEXT PRIMARY KEY, json TEXT NOT NULL, until INTEGER);
                CREATE INDEX IF NOT EXISTS passing ON records (until) WHERE until IS NOT NULL;
                """);
        }
        catch
        {
            connection.Dispose();
            throw;
        }
        read = Command("SELECT json, until FROM records WHERE key = $1", 1);
        list = Command("SELECT key FROM records WHERE key >= $1 AND key < $1 || char(1114111)", 1);
        write = Command("""
            INSERT INTO records VALUES ($1, CAST($2 AS TEXT), $3)
            ON CONFLICT DO UPDATE SET json = excluded.json, until = $3
            """, 3);
        delete = Command("DELETE FROM records WHERE key = $1", 1);
        sweep = Command("DELETE FROM records WHERE until < $1", 1);
        begin = Command("BEGIN IMMEDIATE", 0);
        commit = Command("COMMIT", 0);
    }

    public (byte[]? Json, long? Until) Read(string key)
    {
        using var row = With(read, key).ExecuteReader();
        if (!row.Read()) return default;
        return (row.GetFieldValue<byte[]>(0), row.IsDBNull(1) ? null : row.GetInt64(1));
    }

    public IEnumerable<string> Keys(string prefix)
    {
        using var rows = With(list, prefix).ExecuteReader();
        while (rows.Read()) yield return rows.GetString(0);
    }

    /// <summary>Writes all of them or none; a row without JSON is deleted.</summary>
    public void Write(IEnumerable<(string Key, byte[]? Json, long? Until)> rows)
    {
        begin.ExecuteNonQuery();
        try
        {
            foreach (var (key, json, until) in rows) (json == null ? With(delete, key) : With(write, key, json, until)).ExecuteNonQuery();
            commit.ExecuteNonQuery();
        }
        catch (SqliteException)
        {
            // A full disk ends the transaction by itself.
            if (SQLitePCL.raw.sqlite3_get_autocommit(connection.Handle) == 0) Run("ROLLBACK");
            throw;
        }
    }

    public int Sweep(long now) => With(sweep, now).ExecuteNonQuery();

    /// <summary>Reads every page of the file, and says what is wrong with it, if anything.</summary>
    public string? Damage() => Run("PRAGMA quick_check(1)") is string verdict and not "ok" ? verdict.ReplaceLineEndings(" ") : null;

    public object? Run(string sql)
    {
        using var command = Command(sql, 0);
        return command.ExecuteScalar();
    }

    public void Dispose() => connection.Dispose();

    SqliteCommand Command(string sql, int parameters)
    {
        var command = connection.CreateCommand();
        command.CommandText = sql;
        for (var i = 1; i <= parameters; i++) command.Parameters.Add(new() { ParameterName = $"${i}" });
        return command;
    }

    static SqliteCommand With(SqliteCommand command, params ReadOnlySpan<object?> values)
    {
        for (var i = 0; i < values.Length; i++) command.Parameters[i].Value = values[i] ?? DBNull.Value;
        return command;
    }
}
