using Strivane.Wire;

namespace Strivane.Server.Tests;

/// <summary>One of our ends on a real WebSocket, stepped by the test whenever something arrives. No time passes for it.</summary>
sealed class RealLine<TLine> : IDisposable where TLine : EventLine
{
    readonly SemaphoreSlim arrived = new(0);
    readonly Queue<LineEvent> heard = new();

    public RealLine(WebSocketTransport transport, TLine line)
    {
        transport.Arrived = () => arrived.Release();
        (Line = line).Heard += told =>
        {
            if (!TestClient.IsGreeting(told.Name)) heard.Enqueue(told);
        };
    }

    public TLine Line { get; }

    public async Task Until(Func<bool> done)
    {
        for (Line.Step(); !done(); Line.Step()) Assert.True(await arrived.WaitAsync(Real.Patience), "Nothing came on the line");
    }

    /// <summary>The next event, which must bear this name.</summary>
    public async Task<LineEvent> Hear(string name)
    {
        await Until(() => heard.Count > 0);
        Assert.Equal(name, heard.Peek().Name);
        return heard.Dequeue();
    }

    /// <summary>Emits an event and waits for its acknowledgement.</summary>
    public async Task<string?> Ask(string name, string? json)
    {
        List<string?> answers = [];
        Line.Emit(name, json, answers.Add);
        await Until(() => answers.Count > 0);
        return answers[0];
    }

    public void Dispose() => Line.Close();
}
