using Strivane.Wire;

namespace Strivane.Stage;

/// <summary>
/// The game's end of an event line, for one attempt. All it tells comes on the main loop, in order, as JSON text (null
/// where an event has no argument); "connect", "disconnect" and "error" are told as <see cref="ClientLine"/> says.
/// </summary>
public sealed class EventSocket
{
    readonly Dictionary<string, Signal<string?>> signals = [];
    readonly ClientLine line;

    internal EventSocket(ITransport transport)
    {
        line = new ClientLine(transport);
        line.Heard += heard => signals.GetValueOrDefault(heard.Name)?.Raise(heard.Json);
    }

    public bool IsOpening => line.IsOpening;
    public bool IsOpen => line.IsOpen;
    public bool IsClosed => line.IsClosed;

    /// <summary>The event of this name: <c>socket["gameSync"].Add(this, OnGameSync)</c>.</summary>
    public Signal<string?> this[string name] => signals.TryGetValue(name, out var signal) ? signal : signals[name] = new();

    /// <summary>Sends an event; on a line that isn't open it does nothing.</summary>
    public void Emit(string name, string? json = null) => line.Emit(name, json);

    /// <summary>Sends an event and hears its acknowledgement, unless the owner is destroyed or the line closed before.</summary>
    public void Emit(string name, string? json, Node owner, Action<string?> answered)
    {
        var answer = new Signal<string?>();
        answer.Add(owner, answered);
        line.Emit(name, json, answer.Raise);
    }

    public void RemoveAllHandlers()
    {
        foreach (var signal in signals.Values) signal.Clear();
    }

    /// <summary>What was emitted still leaves. An open line tells "disconnect" at once, and then nothing more.</summary>
    public void Close() => line.Close();

    internal void Step(double seconds, Func<bool> isLate) => line.Step(seconds, isLate: isLate);
}
