using Microsoft.Data.Sqlite;

namespace Strivane.Server;

/// <summary>The one SQLite table in which all records stand, as JSON, by their key.</summary>
sealed class Database : IDisposable
{
    public const string Schema = $"CREATE TABLE IF NOT EXISTS {Table}; CREATE INDEX IF NOT EXISTS {Index};";

    const string LayoutOf =
        "SELECT group_concat(name || ' ' || rootpage || ' ' || sql, ', ') FROM sqlite_schema WHERE sql IS NOT NULL";

    /// <summary>What that gives for a sound file.</summary>
    const string RightLayout = $"records 2 CREATE TABLE {Table}, passing 4 CREATE INDEX {Index}";

    // By the index alone, a damaged one would hand over another player's record.
    const string ReadOne = """
        SELECT record.json, record.until, record.key IS $1
        FROM records AS found LEFT JOIN records AS record ON record.rowid = found.rowid
        WHERE found.key = $1
        """;

    const string Table = "records (key TEXT PRIMARY KEY, json TEXT NOT NULL, until INTEGER)";
    const string Index = "passing ON records (until) WHERE until IS NOT NULL";

    const int Corrupt = 11, Full = 13, NotADatabase = 26;

    readonly SqliteConnection connection;
    readonly SqliteCommand read, list, write, delete, sweep, begin, commit;
    bool isFull;

    public Database(string source)
    {
        connection = Connect(source);
        try
        {
            // The file is this server's alone, which saves two calls to the system at each read. The cache grows only as it is used.
            using var start = Command($"""
                PRAGMA locking_mode = EXCLUSIVE;
                PRAGMA journal_mode = WAL;
                PRAGMA synchronous = FULL;
                PRAGMA cache_size = -16000;
                PRAGMA wal_autocheckpoint = 4000;
                {Schema}
                """, 0);
            // A reader that is closed before its end does the rest, but doesn't say what of it has failed.
            using var results = start.ExecuteReader();
            while (results.NextResult()) { }
        }
        catch
        {
            connection.Dispose();
            throw;
        }
        read = Command(ReadOne, 1);
        list = Command("""
            SELECT key FROM records
            WHERE key >= $1 AND key < $1 || char(1114111) AND rowid NOT IN (SELECT rowid FROM records WHERE until < $2)
            LIMIT $3
            """, 3);
        write = Command("""
            INSERT INTO records VALUES ($1, CAST($2 AS TEXT), $3)
            ON CONFLICT DO UPDATE SET json = excluded.json, until = $3
            """, 3);
        delete = Command("DELETE FROM records WHERE key = $1", 1);
        sweep = Command("DELETE FROM records WHERE rowid IN (SELECT rowid FROM records WHERE until < $1 LIMIT $2) RETURNING key", 2);
        begin = Command("BEGIN IMMEDIATE", 0);
        commit = Command("COMMIT", 0);
    }

    /// <summary>For a copy that is made of it some pages at a time.</summary>
    public SQLitePCL.sqlite3 Handle => connection.Handle!;

    public bool IsOpen => connection.State == System.Data.ConnectionState.Open;

    public static SqliteConnection Connect(string source)
    {
        var connection = new SqliteConnection(
            new SqliteConnectionStringBuilder { DataSource = source, Pooling = false, DefaultTimeout = 5 }.ToString());
        try { connection.Open(); }
        catch
        {
            connection.Dispose();
            throw;
        }
        return connection;
    }

    public static SqliteCommand Command(SqliteConnection connection, string sql, int parameters)
    {
        var command = connection.CreateCommand();
        command.CommandText = sql;
        for (var i = 1; i <= parameters; i++) command.Parameters.Add(new() { ParameterName = $"${i}" });
        return command;
    }

    public static SqliteCommand With(SqliteCommand command, params ReadOnlySpan<object?> values)
    {
        for (var i = 0; i < values.Length; i++) command.Parameters[i].Value = values[i] ?? DBNull.Value;
        return command;
    }

    /// <summary>The condition for the records of a class.</summary>
    public static string OfKind(string kind) => $"(key >= '{kind}/' AND key < '{kind}{(char)('/' + 1)}')";

    /// <summary>Whether a fault says that the file is damaged, and not that the disk is full or somebody else has it.</summary>
    public static bool IsDamage(SqliteException fault) => fault.SqliteErrorCode is Corrupt or NotADatabase;

    public (byte[]? Json, long? Until) Read(string key) => Read(read, key);

    /// <summary>One record of a file that isn't in use.</summary>
    public static byte[]? Read(SqliteConnection connection, string key)
    {
        using var read = Command(connection, ReadOne, 1);
        return Read(read, key).Json;
    }

    /// <summary>The keys that begin so, but for those whose end had come by this time.</summary>
    public List<string> Keys(string prefix, long now = long.MinValue, int most = -1)
    {
        var keys = new List<string>();
        using var rows = With(list, prefix, now, most).ExecuteReader();
        while (rows.Read()) keys.Add(rows.GetString(0));
        return keys;
    }

    /// <summary>The first record of a class that has this text anywhere. It reads the whole table, and doesn't need the index.</summary>
    public string? Search(string kind, string text)
    {
        using var search = Command($"SELECT key FROM records NOT INDEXED WHERE {OfKind(kind)} AND instr(json, $1) LIMIT 1", 1);
        return With(search, text).ExecuteScalar() as string;
    }

    /// <summary>Writes all of them or none; a row without JSON is deleted.</summary>
    public bool Write(IEnumerable<(string Key, byte[]? Json, long? Until)> rows)
    {
        try { WriteOnce(rows); }
        catch (SqliteException fault) when (fault.SqliteErrorCode == Full && MakeRoom()) { WriteOnce(rows); }
        isFull = false;
        return true;
    }

    /// <summary>
    /// Writes the log into the file. SQLite itself waits until that has megabytes, and on a disk with less room it would wait for good.
    /// </summary>
    /// <param name="givesBack">Whether the disk gets its room back. That is slower: the next writes must take it again.</param>
    public bool EmptyLog(bool givesBack = false)
    {
        try { return Run($"PRAGMA wal_checkpoint({(givesBack ? "TRUNCATE" : "PASSIVE")})") is 0L; }
        catch (SqliteException) { return false; }
    }

    /// <summary>Once in vain is enough, until something can be written again.</summary>
    bool MakeRoom()
    {
        if (isFull) return false;
        isFull = !EmptyLog(givesBack: true);
        return !isFull;
    }

    void WriteOnce(IEnumerable<(string Key, byte[]? Json, long? Until)> rows)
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

    /// <summary>Removes records whose end has come, and gives their keys: no more than this many at once.</summary>
    public List<string> Sweep(long now, int most)
    {
        var gone = new List<string>();
        using var rows = With(sweep, now, most).ExecuteReader();
        while (rows.Read()) gone.Add(rows.GetString(0));
        return gone;
    }

    /// <summary>Whether it has its table and the index, at the pages at which they begin.</summary>
    public bool HasRightLayout => IsLaidOut(connection);

    public static bool IsLaidOut(SqliteConnection connection)
    {
        using var ask = Command(connection, LayoutOf, 0);
        return ask.ExecuteScalar() is RightLayout;
    }

    /// <summary>Reads every page of the file, and says what is wrong with it, if anything.</summary>
    public string? Damage() => Check(connection);

    public static string? Check(SqliteConnection connection)
    {
        using var check = Command(connection, "PRAGMA integrity_check(1)", 0);
        return check.ExecuteScalar() is string verdict and not "ok" ? verdict.ReplaceLineEndings(" ") : null;
    }

    public object? Run(string sql)
    {
        using var command = Command(sql, 0);
        return command.ExecuteScalar();
    }

    public void Dispose() => connection.Dispose();

    static (byte[]? Json, long? Until) Read(SqliteCommand read, string key)
    {
        using var row = With(read, key).ExecuteReader();
        if (!row.Read()) return default;
        if (!row.GetBoolean(2)) throw new SqliteException($"The index leads from {key} to another record", Corrupt);
        return (row.GetFieldValue<byte[]>(0), row.IsDBNull(1) ? null : row.GetInt64(1));
    }

    SqliteCommand Command(string sql, int parameters) => Command(connection, sql, parameters);
}
