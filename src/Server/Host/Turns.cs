namespace Strivane.Server;

/// <summary>
/// Lets so many from one address in at once, and so many from a region. The others wait, and come in the order in which they came. A
/// turn is given on after some time at the earliest, so that who asks without end doesn't take all that the server can do.
/// </summary>
sealed class Turns(int most, int mostOfARegion, TimeSpan shortest)
{
    readonly TimeSpan shortest = shortest;
    readonly Dictionary<string, Queue> queues = [];

    /// <summary>The turn, to be disposed of when it is over.</summary>
    public async Task<IDisposable?> Wait(string address, CancellationToken givenUp)
    {
        if (address == "") return null;
        var turn = await Wait(address, most, givenUp);
        var region = Sender.RegionOf(address);
        if (region == address) return turn;
        try { turn.OfRegion = await Wait(region, mostOfARegion, givenUp); }
        catch
        {
            turn.Dispose();
            throw;
        }
        return turn;
    }

    async Task<Turn> Wait(string block, int places, CancellationToken givenUp)
    {
        var queue = Join(block, places);
        try { await queue.Places.WaitAsync(givenUp); }
        catch
        {
            Leave(block);
            throw;
        }
        return new(this, block, queue);
    }

    Queue Join(string block, int places)
    {
        lock (queues)
        {
            if (!queues.TryGetValue(block, out var queue)) queues[block] = queue = new(new(places));
            queue.Members++;
            return queue;
        }
    }

    void Leave(string block)
    {
        lock (queues)
            if (--queues[block].Members == 0) queues.Remove(block);
    }

    sealed record Queue(SemaphoreSlim Places)
    {
        public int Members { get; set; }
    }

    sealed class Turn(Turns turns, string block, Queue queue) : IDisposable
    {
        readonly Task rest = Task.Delay(turns.shortest);

        public Turn? OfRegion { get; set; }

        public void Dispose()
        {
            OfRegion?.Dispose();
            rest.ContinueWith(_ =>
            {
                queue.Places.Release();
                turns.Leave(block);
            }, TaskScheduler.Default);
        }
    }
}
