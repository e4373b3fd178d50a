using System.Text;
using System.Text.Json;
using Strivane.SqlitePages;

namespace Strivane.Server;

/// <summary>The records of a damaged database, read past its damage.</summary>
sealed class DamagedFile(string path) : IDisposable
{
    /// <summary>Where the trees begin. A new database always makes them in this order.</summary>
    const int Table = 2, Index = 3;

    readonly DamagedTrees trees = new(path);

    /// <summary>Whether both trees could be followed to their ends, so that nothing is missing without being known.</summary>
    public bool IsComplete => trees.IsComplete;

    /// <param name="Page">The page on which it begins.</param>
    public sealed record Row(long Number, string Key, byte[] Json, long? Until, int Page);

    /// <summary>
    /// All records that can be read. The same key may come again, from a page that is no longer in use: the first one holds.
    /// </summary>
    public IEnumerable<Row> Rows()
    {
        foreach (var row in trees.Walk(Table, TreeKind.Table).SelectMany(RowsOf)) yield return row;
        if (IsComplete) yield break;
        foreach (var row in trees.Lost(TreeKind.Table).SelectMany(RowsOf)) yield return row;
    }

    /// <summary>The key of every record that there was, with its row's number, as the index has them.</summary>
    public IEnumerable<(string Key, long Row)> Keys()
    {
        foreach (var row in trees.Walk(Index, TreeKind.Index).SelectMany(trees.RowsOf))
            if (row.Fields is [{ Text: { } key }, { Number: { } number }]) yield return (Encoding.UTF8.GetString(key), number);
    }

    public void Dispose() => trees.Dispose();

    IEnumerable<Row> RowsOf(TreePage page)
    {
        foreach (var row in trees.RowsOf(page))
        {
            if (row.Fields is not [{ Text: { } key }, { Text: { } json }, var until] || !IsJson(json)) continue;
            yield return new(row.Number, Encoding.UTF8.GetString(key), json, until.Number, page.Number);
        }
    }

    static bool IsJson(byte[] text)
    {
        try
        {
            using var document = JsonDocument.Parse(text);
            return document.RootElement.ValueKind == JsonValueKind.Object;
        }
        catch (JsonException) { return false; }
    }
}
