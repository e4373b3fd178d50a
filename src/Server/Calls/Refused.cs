namespace Strivane.Server;

/// <summary>Thrown by a handler that says no: nothing of its work has happened, and the answer has status 400.</summary>
public sealed class Refused(string message, object? flag = null) : Exception(message)
{
    public int Status { get; init; } = 400;
    public object Flag { get; } = flag ?? 0;

    /// <summary>The doors try the same call again a moment later, and the sender hears nothing of this.</summary>
    public bool IsForNow { get; init; }

    /// <summary>What stands in the envelope beside message and flag.</summary>
    public object? Details { get; init; }

    /// <summary>The whole answer, for a refusal that doesn't come in the call's envelope.</summary>
    public object? Body { get; init; }

    /// <summary>What the sender is told of anything that his call threw.</summary>
    internal static Refused For(Exception fault) => fault as Refused ?? new("the server has failed") { Status = 500 };

    /// <summary>The whole answer to a call that never came to the desk.</summary>
    internal Response Alone() => new(Status, Json.Write(In(Envelope.Short)));

    internal object? In(Envelope envelope) =>
        Body ?? envelope.Wrap(new Reply(Details) { Status = Status, Message = Message, Flag = Flag });
}
