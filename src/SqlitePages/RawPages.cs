using System.Buffers.Binary;

namespace Strivane.SqlitePages;

/// <summary>
/// The pages of a database file as its last commit left them, read without SQLite, which gives up at the first bad one.
/// What was committed last may still stand in the log beside the file.
/// </summary>
public sealed class RawPages : IDisposable
{
    public const int Size = 4096;

    /// <summary>Bytes before the first page's own content.</summary>
    public const int FileHeader = 100;

    const int LogHeader = 32, FrameHeader = 24;

    readonly FileStream? file, log;
    readonly Dictionary<int, long> inLog = [];

    public RawPages(string path)
    {
        file = OpenIfThere(path);
        log = OpenIfThere(path + "-wal");
        Count = (int)((file?.Length ?? 0) / Size);
        if (log != null) ReadLog(log);
    }

    public int Count { get; private set; }

    /// <summary>Whether a file of ours begins so. SQLite would believe most of these bytes, and write by them.</summary>
    public static bool IsHeader(ReadOnlySpan<byte> start) => start.Length >= FileHeader
        && start.StartsWith("SQLite format 3\0"u8)
        && BinaryPrimitives.ReadUInt16BigEndian(start[16..]) == Size
        && start[18] is 1 or 2 && start[19] == start[18]
        && start[20..24].SequenceEqual((ReadOnlySpan<byte>)[0, 64, 32, 32])
        && BinaryPrimitives.ReadInt32BigEndian(start[52..]) == 0
        && BinaryPrimitives.ReadInt32BigEndian(start[56..]) is 0 or 1;

    /// <summary>Pages are numbered from 1. Null if it isn't there, or the disk can't read it.</summary>
    public byte[]? Read(int number)
    {
        if (number < 1 || number > Count) return null;
        var page = new byte[Size];
        if (inLog.TryGetValue(number, out var place)) return Fill(log!, place, page) ? page : null;
        return file != null && Fill(file, (number - 1L) * Size, page) ? page : null;
    }

    public void Dispose()
    {
        file?.Dispose();
        log?.Dispose();
    }

    static FileStream? OpenIfThere(string path) =>
        File.Exists(path) ? new(path, FileMode.Open, FileAccess.Read, FileShare.ReadWrite | FileShare.Delete) : null;

    static bool Fill(FileStream from, long place, byte[] page)
    {
        try
        {
            from.Position = place;
            return from.ReadAtLeast(page, page.Length, throwOnEndOfStream: false) == page.Length;
        }
        catch (IOException) { return false; }
    }

    // Each frame holds a page, and continues the sum of all before it. A frame that doesn't fit ends the log, as it does for SQLite.
    void ReadLog(FileStream frames)
    {
        var header = new byte[LogHeader];
        if (!Fill(frames, 0, header)) return;
        var isBigEndian = (header[3] & 1) == 1;
        var sum = Add(default, header.AsSpan(0, 24), isBigEndian);
        if (sum != SumAt(header, 24)) return;

        var uncommitted = new Dictionary<int, long>();
        var frame = new byte[FrameHeader + Size];
        for (long place = LogHeader; Fill(frames, place, frame); place += frame.Length)
        {
            sum = Add(Add(sum, frame.AsSpan(0, 8), isBigEndian), frame.AsSpan(FrameHeader), isBigEndian);
            var isOfThisLog = frame.AsSpan(8, 8).SequenceEqual(header.AsSpan(16, 8));
            if (!isOfThisLog || sum != SumAt(frame, 16)) return;
            uncommitted[BinaryPrimitives.ReadInt32BigEndian(frame)] = place + FrameHeader;
            var pagesAfterCommit = BinaryPrimitives.ReadInt32BigEndian(frame.AsSpan(4));
            if (pagesAfterCommit == 0) continue;
            foreach (var (page, at) in uncommitted) inLog[page] = at;
            uncommitted.Clear();
            Count = Math.Max(Count, pagesAfterCommit);
        }
    }

    static (uint, uint) SumAt(byte[] bytes, int at) =>
        (BinaryPrimitives.ReadUInt32BigEndian(bytes.AsSpan(at)), BinaryPrimitives.ReadUInt32BigEndian(bytes.AsSpan(at + 4)));

    static (uint, uint) Add((uint First, uint Second) sum, ReadOnlySpan<byte> bytes, bool isBigEndian)
    {
        var first = sum.First;
        var second = sum.Second;
        for (; bytes.Length >= 8; bytes = bytes[8..])
        {
            first += Word(bytes, isBigEndian) + second;
            second += Word(bytes[4..], isBigEndian) + first;
        }
        return (first, second);
    }

    static uint Word(ReadOnlySpan<byte> bytes, bool isBigEndian) =>
        isBigEndian ? BinaryPrimitives.ReadUInt32BigEndian(bytes) : BinaryPrimitives.ReadUInt32LittleEndian(bytes);
}
