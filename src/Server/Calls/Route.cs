namespace Strivane.Server;

/// <summary>A path or an event with its handler. What is odd about it is said where it is registered.</summary>
public sealed class Route
{
    readonly Func<Player, Form, object?> handler;

    internal Route(string name, Envelope envelope, Func<Player, Form, object?> handler)
    {
        Name = name;
        Envelope = envelope;
        this.handler = handler;
    }

    /// <summary>The whole path, or the event's name.</summary>
    public string Name { get; }

    public Envelope Envelope { get; private set; }

    /// <summary>It needs no token, and its handler gets no player.</summary>
    public bool IsOpen { get; internal init; }

    internal bool Repeats { get; private set; } = true;

    public Route In(Envelope envelope)
    {
        Envelope = envelope;
        return this;
    }

    /// <summary>The answer holds a secret, so it isn't stored to be given again.</summary>
    public Route Secret()
    {
        Repeats = false;
        return this;
    }

    internal bool IsSure { get; private set; }

    /// <summary>Nobody asks for it twice: what the disk refuses is done a little later, and only then answered.</summary>
    public Route Surely()
    {
        IsSure = true;
        return this;
    }

    internal object? Handle(Player? player, Form form)
    {
        if (player != null && form.Text("userId", "") is { Length: > 0 } named && named != player.Id)
            throw new Refused("userId is not yours");
        return handler(player!, form);
    }

    internal string[]? Listed { get; private set; }

    /// <summary>The event's fields may also come as a list, in this order.</summary>
    public Route OrAsList(params string[] names)
    {
        Listed = names;
        return this;
    }
}
