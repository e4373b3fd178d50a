namespace Strivane.Game;

/// <summary>A way to a server that outlasts its attempts: each has a socket of its own. When to try is its owner's business.</summary>
public sealed class Connection
{
    /// <summary>Of the latest attempt, open or not; null before the first.</summary>
    public EventSocket? Socket { get; private set; }

    public bool IsOpening => Socket is { IsOpening: true };
    public bool IsOpen => Socket is { IsOpen: true };

    /// <summary>A new attempt has begun, and has told nothing yet: who listened to the former socket moves to this one.</summary>
    public Signal<EventSocket> Replaced { get; } = new();

    public void Open(string address, IEnumerable<KeyValuePair<string, string>> query)
    {
        Close();
        Socket = App.Current.Lines.Open(address, query);
        Replaced.Raise(Socket);
    }

    /// <summary>An open socket tells "disconnect" at once; an attempt ends without a word.</summary>
    public void Close() => Socket?.Close();
}
