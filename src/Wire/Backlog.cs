namespace Strivane.Wire;

/// <summary>
/// What waits on many ways together, in characters. When it is too much, one way is given up: of the region that has most of it,
/// there of the household and then of the sender who has most, the one on which most waits. So none that is read ends for the sake
/// of one that isn't.
/// </summary>
public sealed class Backlog(int most)
{
    readonly Dictionary<WebSocketTransport, int> waiting = [];
    readonly Dictionary<(string? Whole, string Part), int> ofBlocks = [];
    int total;

    internal void Join(WebSocketTransport way)
    {
        lock (waiting) waiting[way] = 0;
    }

    internal void Leave(WebSocketTransport way)
    {
        lock (waiting) Forget(way);
    }

    internal void Change(WebSocketTransport way, int length)
    {
        WebSocketTransport heaviest;
        lock (waiting)
        {
            if (!waiting.TryGetValue(way, out var before)) return;
            waiting[way] = before + length;
            Count(way, length);
            if (total <= most) return;
            heaviest = Heaviest();
            Forget(heaviest);
        }
        heaviest.Expel("Too much waits on all lines together");
    }

    WebSocketTransport Heaviest()
    {
        string? block = null;
        while (ofBlocks.Where(entry => entry.Key.Whole == block).ToArray() is [_, ..] parts)
            block = parts.MaxBy(static entry => entry.Value).Key.Part;
        return waiting.Where(entry => entry.Key.Blocks[^1] == block).MaxBy(static entry => entry.Value).Key;
    }

    void Forget(WebSocketTransport way)
    {
        if (waiting.Remove(way, out var left)) Count(way, -left);
    }

    void Count(WebSocketTransport way, int length)
    {
        total += length;
        string? whole = null;
        foreach (var part in way.Blocks)
        {
            var sum = ofBlocks.GetValueOrDefault((whole, part)) + length;
            if (sum == 0) ofBlocks.Remove((whole, part));
            else ofBlocks[(whole, part)] = sum;
            whole = part;
        }
    }
}
