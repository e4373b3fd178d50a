using System.Buffers.Binary;

namespace Strivane.SqlitePages;

/// <summary>
/// Reads a damaged SQLite file past its damage. Each table or index is a tree of pages: a bad leaf costs its own rows, and a bad
/// branch hardly any, since the leaves that it led to are found among the pages that nothing else leads to.
/// </summary>
public sealed class DamagedTrees(string path) : IDisposable
{
    const int LongestRow = 1 << 26;

    readonly RawPages pages = new(path);
    readonly HashSet<int> seen = [];

    /// <summary>Whether all could be followed to their ends, so that nothing is missing without being known.</summary>
    public bool IsComplete { get; private set; } = true;

    /// <summary>The pages of a tree, from where it begins.</summary>
    public IEnumerable<TreePage> Walk(int root, TreeKind kind)
    {
        var waiting = new Stack<int>([root]);
        while (waiting.TryPop(out var number))
        {
            var page = seen.Contains(number) ? null : pages.Read(number);
            // A page of no kind is most likely a leaf whose first byte is wrong: there are many of them for each branch.
            if (page != null && !TreeKind.IsKnown(page[0]))
            {
                page[0] = kind.Leaf;
                IsComplete = false;
            }
            if (page == null || (page[0] != kind.Branch && page[0] != kind.Leaf))
            {
                IsComplete = false;
                continue;
            }
            seen.Add(number);
            yield return new(number, page);
            if (page[0] == kind.Leaf) continue;
            waiting.Push(BinaryPrimitives.ReadInt32BigEndian(page.AsSpan(8)));
            foreach (var cell in CellsOf(page).Reverse()) waiting.Push(BinaryPrimitives.ReadInt32BigEndian(page.AsSpan(cell)));
        }
    }

    /// <summary>The pages with rows to which nothing has led. One that is no longer in use may be among them.</summary>
    public IEnumerable<TreePage> Lost(TreeKind kind)
    {
        PassOverFreePages();
        for (var number = 1; number <= pages.Count; number++)
            if (!seen.Contains(number) && pages.Read(number) is { } page && kind.HasRows(page[0])) yield return new(number, page);
    }

    /// <summary>The rows of a page, as far as they can be read. One of a table has its number, and one of an index has none.</summary>
    public IEnumerable<TreeRow> RowsOf(TreePage from)
    {
        var page = from.Bytes;
        var isTable = page[0] == TreeKind.Table.Leaf;
        if (page[0] == TreeKind.Table.Branch) yield break;
        var most = isTable ? RawPages.Size - 35 : (RawPages.Size - 12) * 64 / 255 - 23;
        foreach (var cell in CellsOf(page))
        {
            var at = page[0] == TreeKind.Index.Branch ? cell + 4 : cell;
            var length = ReadNumber(page, ref at);
            var number = isTable ? ReadNumber(page, ref at) : 0;
            yield return new(number, FieldsOf(PayloadAt(page, at, length, most)));
        }
    }

    public void Dispose() => pages.Dispose();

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

    /// <summary>Where the cells of a page begin, as far as they can be on it.</summary>
    IEnumerable<int> CellsOf(byte[] page)
    {
        var list = TreeKind.IsBranch(page[0]) ? 12 : 8;
        var count = BinaryPrimitives.ReadUInt16BigEndian(page.AsSpan(3));
        if (list + 2 * count > RawPages.Size) count = 0;
        for (var i = 0; i < count; i++)
        {
            var cell = BinaryPrimitives.ReadUInt16BigEndian(page.AsSpan(list + 2 * i));
            if (cell >= list + 2 * count && cell <= RawPages.Size - 4) yield return cell;
            else IsComplete = false;
        }
    }

    /// <summary>A row's bytes: what doesn't fit on its page goes on in a chain of others.</summary>
    /// <param name="most">What may stand on the page itself.</param>
    byte[]? PayloadAt(byte[] page, int at, long length, int most)
    {
        if (length is < 1 or > LongestRow) return null;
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

    /// <summary>The values of a row, whose kinds stand before them.</summary>
    static List<TreeField> FieldsOf(byte[]? row)
    {
        var fields = new List<TreeField>();
        if (row == null) return fields;
        var kindAt = 0;
        var headerEnd = ReadNumber(row, ref kindAt);
        var at = (int)Math.Min(headerEnd, row.Length);
        while (kindAt < headerEnd && kindAt < row.Length)
        {
            var kind = ReadNumber(row, ref kindAt);
            var length = kind switch
            {
                0 or 8 or 9 => 0,
                >= 1 and <= 4 => kind,
                5 => 6,
                6 => 8,
                >= 12 => (kind - 12) / 2,
                _ => long.MaxValue,
            };
            if (length > row.Length - at) return [];
            var value = row.AsSpan(at, (int)length);
            at += (int)length;
            fields.Add(kind switch
            {
                0 => default,
                < 12 => new() { Number = ReadInteger(value, (int)kind) },
                _ when kind % 2 == 1 => new() { Text = value.ToArray() },
                _ => new() { Bytes = value.ToArray() },
            });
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
}
