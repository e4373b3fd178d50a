namespace Strivane.Wire;

/// <summary>
/// What waits on many ways together, in characters. When it is too much, a way of the sender who has most of it is given up, and
/// of his the one on which most waits: so none that is read ends for the sake of one that isn't.
/// </summary>
public sealed class Backlog(int most)
{
    readonly Dictionary<WebSocketTransport, int> waiting = [];
    readonly Dictionary<string, int> ofSenders = [];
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
            var sender = ofSenders.MaxBy(static entry => entry.Value).Key;
            heaviest = waiting.Where(entry => entry.Key.Sender == sender).MaxBy(static entry => entry.Value).Key;
            Forget(heaviest);
        }
        heaviest.Expel("Too much waits on all lines together");
    }

    void Forget(WebSocketTransport way)
    {
        if (waiting.Remove(way, out var left)) Count(way, -left);
    }

    void Count(WebSocketTransport way, int length)
    {
        total += length;
        var sum = ofSenders.GetValueOrDefault(way.Sender) + length;
        if (sum == 0) ofSenders.Remove(way.Sender);
        else ofSenders[way.Sender] = sum;
    }
}
