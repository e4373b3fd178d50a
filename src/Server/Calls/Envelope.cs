namespace Strivane.Server;

/// <summary>What is put round the data of an answer or a push.</summary>
public sealed class Envelope(Func<Reply, object?> shape)
{
    /// <summary>Of calls, and of the pushes about buddies.</summary>
    public static readonly Envelope Short = new(reply => new { s = reply.Status, m = reply.Message, f = reply.Flag, d = reply.Data });

    /// <summary>Of events, and of a few calls.</summary>
    public static readonly Envelope Long = new(reply =>
        new { status = reply.Status, message = reply.Message, flag = reply.Flag, data = reply.Data });

    /// <summary>None; only a refusal gets one.</summary>
    public static readonly Envelope Bare = new(reply => reply.Status < 400 ? reply.Data : Long.Wrap(reply));

    /// <summary>Takes a <see cref="Reply"/>, or just its data.</summary>
    public object? Wrap(object? answer) => shape(answer as Reply ?? new(answer));
}
