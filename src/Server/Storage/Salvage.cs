using Microsoft.Data.Sqlite;

namespace Strivane.Server;

/// <summary>
/// Makes a new database of what can be read of a damaged one. What can't comes from the copy of the day before, if there is one.
/// </summary>
sealed class Salvage : IDisposable
{
    const string Take = "INSERT OR IGNORE INTO records SELECT key, json, until FROM copy.records";

    /// <summary>A lost record of these kinds stays as one that can't be read, so that its player is never taken for nobody.</summary>
    static readonly string[] neverMissing = [nameof(Player), "Token", "Door"];

    /// <summary>What was under way on the day before is over.</summary>
    static readonly string[] passing = [nameof(OnlineMatch), nameof(TeamRoom), nameof(Challenge)];

    readonly DamagedFile damaged;
    readonly SqliteConnection fresh;
    readonly bool hasCopy;
    readonly List<string> restored = [], lost = [];

    Salvage(string path, string? copy, string target)
    {
        damaged = new(path);
        fresh = Database.Connect(target);
        Do("PRAGMA journal_mode = OFF");
        Do("PRAGMA synchronous = OFF");
        Do(Database.Schema);
        hasCopy = copy != null;
        if (hasCopy) Do("ATTACH $1 AS copy", copy);
    }

    /// <summary>How many players the new database can read.</summary>
    public long Players { get; private set; }

    /// <param name="damaged">With its log beside it.</param>
    /// <param name="copy">Null if there is none.</param>
    /// <param name="target">Where the new one is made.</param>
    public static Salvage Make(string damaged, string? copy, string target)
    {
        using var work = new Salvage(damaged, copy, target);
        work.Do("BEGIN");
        work.KeepRows();
        work.ReplaceMissing();
        if (!work.damaged.IsComplete) work.MakeUpForUnknown();
        work.Do("COMMIT");
        work.Players = (long)work.Ask($"SELECT count(*) FROM records WHERE {Database.OfKind(nameof(Player))} AND json <> ''")!;
        return work;
    }

    /// <summary>What was lost, in words.</summary>
    public string Report()
    {
        var report = $"{Players} players could be kept";
        if (!hasCopy && !damaged.IsComplete) report += ", and nobody can tell how many more there were";
        if (restored.Count > 0) report += $", as they were on the day before: {Told(restored)}";
        return lost.Count > 0 ? $"{report}; lost: {Told(lost)}" : report;
    }

    public void Dispose()
    {
        damaged.Dispose();
        fresh.Dispose();
    }

    void KeepRows()
    {
        using var insert = Command("INSERT OR IGNORE INTO records (rowid, key, json, until) VALUES ($1, $2, CAST($3 AS TEXT), $4)", 4);
        foreach (var row in damaged.Rows()) Database.With(insert, row.Number, row.Key, row.Json, row.Until).ExecuteNonQuery();
    }

    void ReplaceMissing()
    {
        using var keyOf = Command("SELECT key FROM records WHERE rowid = $1", 1);
        foreach (var (key, number) in damaged.Keys())
        {
            var found = Database.With(keyOf, number).ExecuteScalar() as string;
            if (found == key) continue;
            if (found == null) Replace(key);
            else if (KindOf(key) == nameof(Player)) Rename(number, key);
            else KeepFromMissing(key);
        }
    }

    /// <summary>Takes a record from the copy.</summary>
    void Replace(string key)
    {
        var isThere = hasCopy && Do($"{Take} WHERE key = $1 AND json <> ''", key) > 0;
        (isThere ? restored : lost).Add(key);
        if (!isThere) KeepFromMissing(key);
    }

    /// <summary>Table and index disagree on a player's key. If the index's id stands in his record, that is the right one.</summary>
    void Rename(long number, string key) =>
        Do("UPDATE OR IGNORE records SET key = $1 WHERE rowid = $2 AND instr(json, $3)", key, number, key.Split('/')[^1]);

    void KeepFromMissing(string key)
    {
        if (neverMissing.Contains(KindOf(key))) Do("INSERT OR IGNORE INTO records VALUES ($1, '', NULL)", key);
    }

    /// <summary>The index is damaged, too: whatever else the copy has may be missing. Without a copy, anybody may be.</summary>
    void MakeUpForUnknown()
    {
        if (!hasCopy)
        {
            Do("INSERT OR REPLACE INTO records VALUES ($1, '{}', $2)", Loss.Key, (DateTime.UtcNow + Loss.Remembered).Ticks);
            return;
        }
        var isOver = string.Join(" OR ", passing.Select(Database.OfKind));
        using var taken = Command($"{Take} WHERE NOT ({isOver}) RETURNING key", 0);
        using var rows = taken.ExecuteReader();
        while (rows.Read())
            if (rows.GetString(0) is not Loss.Key and var key) restored.Add(key);
    }

    int Do(string sql, params ReadOnlySpan<object?> values)
    {
        using var command = Command(sql, values.Length);
        return Database.With(command, values).ExecuteNonQuery();
    }

    object? Ask(string sql)
    {
        using var command = Command(sql, 0);
        return command.ExecuteScalar();
    }

    SqliteCommand Command(string sql, int parameters) => Database.Command(fresh, sql, parameters);

    static string KindOf(string key) => key.Split('/', 2)[0];

    static string Told(List<string> keys)
    {
        var kinds = keys.CountBy(KindOf).OrderByDescending(static kind => kind.Value);
        return string.Join(", ", kinds.Select(static kind => $"{kind.Value} {kind.Key}"));
    }
}
