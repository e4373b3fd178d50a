using SQLitePCL;

namespace Strivane.Stage;

/// <summary>An open SQLite file, spoken to directly: the usual connection class would cost the start of the game 50 ms.</summary>
sealed class Sql : IDisposable
{
    const int BusyMilliseconds = 5000;

    readonly sqlite3 file;

    static Sql() => Batteries_V2.Init();

    /// <exception cref="SqlException">Like every operation, when SQLite refuses.</exception>
    public Sql(string path)
    {
        var result = raw.sqlite3_open(path, out file);
        if (result != raw.SQLITE_OK) using (file) Check(result);
        raw.sqlite3_busy_timeout(file, BusyMilliseconds);
    }

    /// <summary>Any number of statements without parameters.</summary>
    public void Script(string sql) => Check(raw.sqlite3_exec(file, sql));

    /// <summary>
    /// One statement; texts and byte arrays take the places of its question marks. Answers its rows, of the same two kinds.
    /// </summary>
    public List<object[]> Run(string sql, params object[] values)
    {
        Check(raw.sqlite3_prepare_v2(file, sql, out var prepared));
        using var statement = prepared;
        for (var i = 0; i < values.Length; i++)
        {
            Check(values[i] is byte[] bytes
                ? raw.sqlite3_bind_blob(statement, i + 1, bytes)
                : raw.sqlite3_bind_text(statement, i + 1, (string)values[i]));
        }

        var rows = new List<object[]>();
        while (Check(raw.sqlite3_step(statement)) == raw.SQLITE_ROW)
        {
            rows.Add(new object[raw.sqlite3_column_count(statement)]);
            for (var i = 0; i < rows[^1].Length; i++) rows[^1][i] = Column(statement, i);
        }
        return rows;
    }

    public void Dispose() => file.Dispose();

    static object Column(sqlite3_stmt row, int index) => raw.sqlite3_column_type(row, index) == raw.SQLITE_BLOB
        ? raw.sqlite3_column_blob(row, index).ToArray()
        : raw.sqlite3_column_text(row, index).utf8_to_string();

    int Check(int result)
    {
        if (result is not (raw.SQLITE_OK or raw.SQLITE_ROW or raw.SQLITE_DONE)) Throw(result);
        return result;
    }

    void Throw(int result) => throw new SqlException(result & 0xff, raw.sqlite3_errmsg(file).utf8_to_string());
}
