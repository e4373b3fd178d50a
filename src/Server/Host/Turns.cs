namespace Strivane.Server;

/// <summary>
/// Lets so many from one address in at once. The others wait, and come in the order in which they came. A turn is given on after a
/// hundredth of a second at the earliest, so that who asks without end doesn't take all of the desk's time.
/// </summary>
sealed class Turns(int most)
{
    static readonly TimeSpan shortest = TimeSpan.FromSeconds(0.01);

    readonly Dictionary<string, Queue> queues = [];

    /// <summary>The turn, to be disposed of when it is over.</summary>
    public async Task<IDisposable?> Wait(string address, CancellationToken givenUp)
    {
        if (address == "") return null;
        var queue = Join(address);
        try { await queue.Places.WaitAsync(givenUp); }
        catch
        {
            Leave(address);
            throw;
        }
        return new Turn(this, address, queue);
    }

    Queue Join(string address)
    {
        lock (queues)
        {
            if (!queues.TryGetValue(address, out var queue)) queues[address] = queue = new(new(most));
            queue.Members++;
            return queue;
        }
    }

    void Leave(string address)
    {
        lock (queues)
            if (--queues[address].Members == 0) queues.Remove(address);
    }

    sealed record Queue(SemaphoreSlim Places)
    {
        public int Members { get; set; }
    }

    sealed class Turn(Turns turns, string address, Queue queue) : IDisposable
    {
        readonly Task rest = Task.Delay(shortest);

        public void Dispose() => rest.ContinueWith(_ =>
        {
            queue.Places.Release();
            turns.Leave(address);
        }, TaskScheduler.Default);
    }
}
