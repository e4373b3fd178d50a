using System.Buffers.Binary;
using System.Text;
using System.Text.Json;

namespace Strivane.Server;

/// <summary>
/// Reads a damaged database past its damage. The table is a tree of pages: a bad leaf costs its own records, and a bad branch none,
/// since the leaves that it led to are found among those that nothing else leads to.
/// </summary>
sealed class DamagedFile(string path) : IDisposable
{
    /// <summary>Where the trees begin. A new database always makes them in this order.</summary>
    const int Table = 2, Index = 3;

    const int TableLeaf = 13, TableBranch = 5, IndexLeaf = 10, IndexBranch = 2;
    const int LongestRecord = 1 << 26;

    readonly RawPages pages = new(path);
    readonly HashSet<int> seen = [];

    /// <summary>Whether both trees could be followed to their ends, so that nothing is missing without being known.</summary>
    public bool IsComplete { get; private set; } = true;

    /// <param name="Page">The page on which it begins.</param>
    public sealed record Row(long Number, string Key, byte[] Json, long? Until, int Page);

    /// <summary>
    /// All records that can be read. The same key may come again, from a page that is no longer in use: the first one holds.
    /// </summary>
    public IEnumerable<Row> Rows()
    {
        foreach (var row in Walk(Table, TableBranch, TableLeaf).SelectMany(RowsOf)) yield return row;
        if (IsComplete) yield break;
        PassOverFreePages();
        for (var number = 1; number <= pages.Count; number++)
            if (!seen.Contains(number) && pages.Read(number) is { } page && page[0] == TableLeaf)
                foreach (var row in RowsOf((number, page))) yield return row;
    }

    /// <summary>The key of every record that there was, with its row's number, as the index has them.</summary>
    public IEnumerable<(string Key, long Row)> Keys()
    {
        foreach (var (_, page) in Walk(Index, IndexBranch, IndexLeaf))
            foreach (var cell in CellsOf(page))
            {
                var at = page[0] == IndexBranch ? cell + 4 : cell;
                var length = ReadNumber(page, ref at);
                var fields = FieldsOf(PayloadAt(page, at, length, most: (RawPages.Size - 12) * 64 / 255 - 23));
                if (fields is [{ Text: { } key }, { Number: { } row }]) yield return (Encoding.UTF8.GetString(key), row);
            }
    }

    public void Dispose() => pages.Dispose();

    IEnumerable<(int Number, byte[] Page)> Walk(int root, int branch, int leaf)
    {
        var waiting = new Stack<int>([root]);
        while (waiting.TryPop(out var number))
        {
            var page = seen.Contains(number) ? null : pages.Read(number);
            // A page of no kind is most likely a leaf whose first byte is wrong: there are many of them for each branch.
            if (page != null && page[0] is not (TableLeaf or TableBranch or IndexLeaf or IndexBranch))
            {
                page[0] = (byte)leaf;
                IsComplete = false;
            }
            if (page == null || (page[0] != branch && page[0] != leaf))
            {
                IsComplete = false;
                continue;
            }
            seen.Add(number);
            yield return (number, page);
            if (page[0] == leaf) continue;
            waiting.Push(BinaryPrimitives.ReadInt32BigEndian(page.AsSpan(8)));
            foreach (var cell in CellsOf(page).Reverse()) waiting.Push(BinaryPrimitives.ReadInt32BigEndian(page.AsSpan(cell)));
        }
    }

    // Free pages keep what they held. The first page knows a chain of lists of them.
    void PassOverFreePages()
    {
        var next = pages.Read(1) is { } first ? BinaryPrimitives.ReadInt32BigEndian(first.AsSpan(32)) : 0;
        while (next != 0 && seen.Add(next) && pages.Read(next) is { } list)
        {
            var count = Math.Clamp(BinaryPrimitives.ReadInt32BigEndian(list.AsSpan(4)), 0, RawPages.Size / 4 - 2);
            for (var i = 0; i < count; i++) seen.Add(BinaryPrimitives.ReadInt32BigEndian(list.AsSpan(8 + 4 * i)));
            next = BinaryPrimitives.ReadInt32BigEndian(list);
        }
    }

    IEnumerable<Row> RowsOf((int Number, byte[] Page) leaf)
    {
        var (number, page) = leaf;
        if (page[0] != TableLeaf) yield break;
        foreach (var cell in CellsOf(page))
        {
            var at = cell;
            var length = ReadNumber(page, ref at);
            var row = ReadNumber(page, ref at);
            var fields = FieldsOf(PayloadAt(page, at, length, most: RawPages.Size - 35));
            if (fields is not [{ Text: { } key }, { Text: { } json }, var until] || !IsJson(json)) continue;
            yield return new(row, Encoding.UTF8.GetString(key), json, until.Number, number);
        }
    }

    /// <summary>Where the cells of a page begin, as far as they can be on it.</summary>
    IEnumerable<int> CellsOf(byte[] page)
    {
        var list = page[0] is TableBranch or IndexBranch ? 12 : 8;
        var count = BinaryPrimitives.ReadUInt16BigEndian(page.AsSpan(3));
        if (list + 2 * count > RawPages.Size) count = 0;
        for (var i = 0; i < count; i++)
        {
            var cell = BinaryPrimitives.ReadUInt16BigEndian(page.AsSpan(list + 2 * i));
            if (cell >= list + 2 * count && cell <= RawPages.Size - 4) yield return cell;
            else IsComplete = false;
        }
    }

    /// <summary>A record's bytes: what doesn't fit on its page goes on in a chain of others.</summary>
    /// <param name="most">What may stand on the page itself.</param>
    byte[]? PayloadAt(byte[] page, int at, long length, int most)
    {
        if (length is < 1 or > LongestRecord) return null;
        const int least = (RawPages.Size - 12) * 32 / 255 - 23;
        const int link = 4;
        var here = (int)length;
        if (length > most)
        {
            here = least + (int)((length - least) % (RawPages.Size - link));
            if (here > most) here = least;
        }
        if (at + here + (here < length ? link : 0) > RawPages.Size) return null;
        var payload = new byte[length];
        page.AsSpan(at, here).CopyTo(payload);
        for (var from = at + here; here < length;)
        {
            page = pages.Read(BinaryPrimitives.ReadInt32BigEndian(page.AsSpan(from)))!;
            if (page == null) return null;
            from = 0;
            var part = Math.Min(RawPages.Size - link, payload.Length - here);
            page.AsSpan(link, part).CopyTo(payload.AsSpan(here));
            here += part;
        }
        return payload;
    }

    /// <summary>The values of a record, whose kinds stand before them.</summary>
    static List<(byte[]? Text, long? Number)> FieldsOf(byte[]? record)
    {
        var fields = new List<(byte[]?, long?)>();
        if (record == null) return fields;
        var kindAt = 0;
        var headerEnd = ReadNumber(record, ref kindAt);
        var at = (int)Math.Min(headerEnd, record.Length);
        while (kindAt < headerEnd && kindAt < record.Length)
        {
            var kind = ReadNumber(record, ref kindAt);
            var length = kind switch
            {
                0 or 8 or 9 => 0,
                >= 1 and <= 4 => kind,
                5 => 6,
                6 => 8,
                >= 13 when kind % 2 == 1 => (kind - 13) / 2,
                _ => long.MaxValue,
            };
            if (length > record.Length - at) return [];
            var value = record.AsSpan(at, (int)length);
            at += (int)length;
            if (kind >= 13) fields.Add((value.ToArray(), null));
            else fields.Add((null, kind == 0 ? null : ReadInteger(value, (int)kind)));
        }
        return fields;
    }

    static long ReadInteger(ReadOnlySpan<byte> value, int kind)
    {
        if (value.IsEmpty) return kind - 8;
        long number = (sbyte)value[0];
        foreach (var next in value[1..]) number = number << 8 | next;
        return number;
    }

    /// <summary>A number in one to nine bytes, each but the last of which says that another follows.</summary>
    static long ReadNumber(byte[] bytes, ref int at)
    {
        long number = 0;
        for (var count = 1; at < bytes.Length; count++)
        {
            var next = bytes[at++];
            if (count == 9) return number << 8 | next;
            number = number << 7 | (next & 127L);
            if (next < 128) return number;
        }
        return -1;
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
