namespace Strivane.Wire;

/// <summary>
/// What waits on many ways together, in characters. When it is too much, the way on which most of it waits is given up: so none
/// that is read ends for the sake of one that isn't.
/// </summary>
public sealed class Backlog(int most)
{
    readonly Dictionary<WebSocketTransport, int> waiting = [];
    int total;

    /// <summary>Counts a way until the answer is disposed of.</summary>
    internal IDisposable Join(WebSocketTransport way)
    {
        lock (waiting) waiting[way] = 0;
        return new Membership(this, way);
    }

    internal void Change(WebSocketTransport way, int length)
    {
        WebSocketTransport heaviest;
        lock (waiting)
        {
            if (!waiting.TryGetValue(way, out var before)) return;
            waiting[way] = before + length;
            total += length;
            if (total <= most) return;
            heaviest = waiting.MaxBy(static entry => entry.Value).Key;
            Forget(heaviest);
        }
        heaviest.GiveUp("Too much waits on all lines together");
    }

    void Forget(WebSocketTransport way)
    {
        if (waiting.Remove(way, out var left)) total -= left;
    }

    sealed class Membership(Backlog backlog, WebSocketTransport way) : IDisposable
    {
        public void Dispose()
        {
            lock (backlog.waiting) backlog.Forget(way);
        }
    }
}
