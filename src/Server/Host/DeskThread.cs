using System.Collections.Concurrent;

namespace Strivane.Server;

/// <summary>
/// The one thread that touches a <see cref="GameServer"/>. All that was handed in while the last batch went to the disk is the
/// next batch, so the busier it is, the fewer commits a call costs. With nothing to do it sleeps.
/// </summary>
sealed class DeskThread : IDisposable
{
    /// <summary>The machine's clock may be set while the thread sleeps.</summary>
    static readonly TimeSpan LongestSleep = TimeSpan.FromMinutes(1);

    readonly ConcurrentQueue<Action<GameServer>> handed = new();
    readonly ManualResetEventSlim bell = new(false, spinCount: 0);
    readonly GameServer server;
    readonly DeskClock clock;
    readonly Thread thread;
    volatile bool ending;

    public DeskThread(GameServer server, DeskClock clock)
    {
        this.server = server;
        this.clock = clock;
        thread = new(Work) { Name = "Desk", IsBackground = true };
        thread.Start();
    }

    /// <summary>Any thread may ask.</summary>
    public void Hand(Action<GameServer> work)
    {
        handed.Enqueue(work);
        bell.Set();
    }

    /// <summary>Over when all work that was handed in before is done.</summary>
    public Task CatchUp()
    {
        var done = new TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously);
        Hand(server => server.Desk.Add("a mark", done.SetResult));
        return done.Task;
    }

    /// <summary>Returns when all that was handed in is done and stored.</summary>
    public void Dispose()
    {
        ending = true;
        bell.Set();
        thread.Join();
    }

    void Work()
    {
        while (!ending)
        {
            bell.Reset();
            Batch();
            if (!ending) bell.Wait(Sleep());
        }
        Batch();
    }

    void Batch()
    {
        for (var count = handed.Count; count > 0 && handed.TryDequeue(out var work); count--) Guard(work);
        Guard(server => server.Step(clock.Now));
    }

    int Sleep()
    {
        var time = server.NextDue - clock.Now ?? LongestSleep;
        return (int)Math.Ceiling(Math.Clamp(time.TotalMilliseconds, 0, LongestSleep.TotalMilliseconds));
    }

    // What escaped here would end the whole program, and the player's game with it.
    void Guard(Action<GameServer> work)
    {
        try { work(server); }
        catch (Exception fault) { server.Parts.Log($"Error at the desk: {fault}"); }
    }
}
