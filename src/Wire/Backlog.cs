namespace Strivane.Wire;

/// <summary>
/// What waits on many ways together, in characters. When it is too much, one way is given up: of the region that has most of it, and
/// there of the sender who has most, the one on which most waits. So none that is read ends for the sake of one that isn't.
/// </summary>
public sealed class Backlog(int most)
{
    readonly Dictionary<WebSocketTransport, int> waiting = [];
    readonly Dictionary<(string Region, string Sender), int> ofSenders = [];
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
        var regions = ofSenders.GroupBy(static entry => entry.Key.Region);
        var senders = regions.MaxBy(static region => region.Sum(static entry => entry.Value))!;
        var (_, sender) = senders.MaxBy(static entry => entry.Value).Key;
        return waiting.Where(entry => entry.Key.Sender == sender).MaxBy(static entry => entry.Value).Key;
    }

    void Forget(WebSocketTransport way)
    {
        if (waiting.Remove(way, out var left)) Count(way, -left);
    }

    void Count(WebSocketTransport way, int length)
    {
        total += length;
        var sender = (way.Region, way.Sender);
        var sum = ofSenders.GetValueOrDefault(sender) + length;
        if (sum == 0) ofSenders.Remove(sender);
        else ofSenders[sender] = sum;
    }
}
