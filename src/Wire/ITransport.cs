namespace Strivane.Wire;

/// <summary>Carries text frames to the other end and back, in order. No member waits, and none throws.</summary>
public interface ITransport
{
    /// <summary>Why nothing more will arrive; null while the way stands. What came before can still be taken.</summary>
    string? Ended { get; }

    /// <summary>The oldest frame that has arrived, or null.</summary>
    string? Take();

    void Send(string frame);

    /// <summary>Ends the way, after what was sent has left.</summary>
    void Close();
}
