using System.Text;
using Strivane.SqlitePages;

namespace Strivane.Stage;

// What becomes of a damaged file, and how one is read that can't be opened.
sealed partial class SettingsFile
{
    /// <summary>Where the first table begins.</summary>
    const int Root = 2;

    /// <summary>
    /// What SQLite wouldn't find, or would make worse: it takes an empty file for a new one, and deletes the log beside it.
    /// </summary>
    static string? FaultOf(string path)
    {
        var isEmpty = new FileInfo(path) is not { Exists: true, Length: > 0 };
        if (isEmpty) return new FileInfo(path + "-wal") is { Exists: true, Length: > 0 } ? "only its log is left" : null;
        using var file = new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.ReadWrite);
        if (file.Length % RawPages.Size != 0) return "it breaks off";
        var start = new byte[RawPages.FileHeader];
        file.ReadExactly(start);
        return RawPages.IsHeader(start) ? null : "its beginning isn't right";
    }

    /// <summary>Puts a new file with all that can be read in the place of the damaged one, which is kept.</summary>
    static void Mend(string folder, IReadOnlySet<string> secretKeys, SqlException damage, Log log)
    {
        using var seal = OpenSeal(folder, log);
        var values = Read(ReadPastDamage(folder), seal, log);
        var unfinished = PathIn(folder) + ".new";
        foreach (var ending in (string[])["", "-journal"]) File.Delete(unfinished + ending);
        using (var fresh = new Sql(unfinished))
        {
            fresh.Script(Tables + "BEGIN");
            foreach (var (key, value) in values) Write(fresh, key, value, secretKeys.Contains(key) ? seal : null);
            fresh.Script("COMMIT");
        }
        File.Move(unfinished, MendedIn(folder), overwrite: true);
        PutMendedInPlace(folder);
        log.Warn($"The settings were damaged, and {values.Count} could be kept; the old file is now settings.damaged: {damage.Message}");
    }

    static void PutMendedInPlace(string folder)
    {
        foreach (var ending in (string[])["", "-wal", "-shm"])
        {
            var old = PathIn(folder) + ending;
            if (File.Exists(old)) File.Move(old, Path.Combine(folder, "settings.damaged" + ending), overwrite: true);
        }
        File.Move(MendedIn(folder), PathIn(folder));
    }

    /// <summary>Reads without SQLite, which would have to write for it.</summary>
    static Dictionary<string, string> ReadOnly(string folder, Log log)
    {
        try
        {
            using var seal = new Seal(KeyFiles.Read(folder));
            return Read(ReadPastDamage(folder), seal, log);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { return []; }
    }

    /// <summary>All rows that can be read, also of what was written last and stands in the log beside the file.</summary>
    static List<object[]> ReadPastDamage(string folder)
    {
        using var trees = new DamagedTrees(PathIn(folder));
        var rows = new List<object[]>();
        // What the first table doesn't lead to is the copies, or was lost. A page out of use may hold an older value, so it comes last.
        foreach (var row in trees.Walk(Root, TreeKind.Index).Concat(trees.Lost(TreeKind.Index)).SelectMany(trees.RowsOf))
        {
            if (row.Fields is not [{ Text: { } key }, var value]) continue;
            object? read = value.Text is { } text ? Encoding.UTF8.GetString(text) : value.Bytes;
            if (read != null) rows.Add([Encoding.UTF8.GetString(key), read]);
        }
        return rows;
    }

    static string MendedIn(string folder) => PathIn(folder) + ".mended";
}
