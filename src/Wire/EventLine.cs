namespace Strivane.Wire;

/// <summary>
/// What both ends of a Socket.IO connection share: named events with one JSON argument, and their acknowledgements.
/// A line has no thread and no clock: all that it tells, it tells inside <see cref="Step"/> or <see cref="Close"/>.
/// </summary>
public abstract class EventLine(ITransport transport)
{
    /// <summary>The names by which a client's line tells of itself; the other end can't send them.</summary>
    public const string Connect = "connect", Disconnect = "disconnect", Error = "error";

    /// <summary>Seconds within which a line must be open.</summary>
    public const double OpeningTime = 10;

    /// <summary>
    /// Seconds for which an acknowledgement is awaited:
    /// one that never comes would keep its asker in memory as long as the line stands.
    /// </summary>
    public const double AnswerTime = 120;

    /// <summary>Seconds that are as good as none.</summary>
    private protected const double Soon = 1e-4;

    /// <summary>A frame counts for as many as it has portions of so many characters.</summary>
    const int Portion = 2 << 10;

    readonly Dictionary<int, Asker> awaited = [];
    int nextNumber;

    public bool IsOpening { get; private set; } = true;
    public bool IsOpen { get; private set; }
    public bool IsClosed => !IsOpening && !IsOpen;

    /// <summary>Seconds until the line has something to do, if nothing arrives.</summary>
    public double Due { get; private protected set; } = OpeningTime;

    /// <summary>Seconds that have passed on it.</summary>
    private protected double Age { get; private set; }

    /// <summary>What came before the other end was gone still counts.</summary>
    private protected virtual bool IsHeardOut => true;

    /// <summary>Nothing has come for so long that nothing more is awaited.</summary>
    private protected virtual bool IsSilent => Due <= Soon;

    public event Action<LineEvent>? Heard;

    /// <summary>Sends an event; on a line that isn't open it does nothing.</summary>
    /// <param name="json">The argument as JSON text, or null for none.</param>
    /// <param name="answered">Asks for an acknowledgement and gets its argument: once, and never after the line has closed.</param>
    public void Emit(string name, string? json = null, Action<string?>? answered = null)
    {
        if (!IsOpen) return;
        int? number = answered == null ? null : nextNumber++;
        if (number != null) awaited[number.Value] = new(answered!, Age + AnswerTime);
        Send($"{Packet.Event}{number}[{Packet.Quote(name)}{(json == null ? "" : ",")}{json}]");
    }

    /// <summary>Tells what has arrived, in order, and lets so many seconds pass.</summary>
    /// <param name="most">So many frames are read, or fewer long ones; more wait for the next step.</param>
    /// <param name="isLate">Asked after each frame; if so, the others wait too.</param>
    /// <returns>How many were read, with a long one counted for several.</returns>
    public int Step(double seconds = 0, int most = int.MaxValue, Func<bool>? isLate = null)
    {
        Due -= seconds;
        // Asked first: frames may still arrive while the others are read.
        var ended = transport.Ended;
        if (ended != null && !IsHeardOut) End(ended);
        var count = 0;
        var mayReadOn = true;
        while (!IsClosed && mayReadOn && count < most && transport.Take() is { } frame)
        {
            Read(frame);
            count += 1 + frame.Length / Portion;
            mayReadOn = isLate?.Invoke() != true;
        }
        if (!IsClosed) Pass(seconds, mayReadOn && count < most, ended);
        return count;
    }

    /// <summary>What was emitted still leaves; nothing is heard any more.</summary>
    public virtual void Close() => End(null);

    /// <summary>Takes a packet of this end's own kinds; false if it has no place here.</summary>
    private protected abstract bool Take(Packet packet);

    /// <param name="fault">Null if this end closed the line itself.</param>
    private protected abstract void OnClosed(bool wasOpen, string? fault);

    private protected virtual void TimeIsUp() { }

    /// <param name="hasReadAll">If not, the sign of life may be among what waits.</param>
    void Pass(double seconds, bool hasReadAll, string? ended)
    {
        Age += seconds;
        foreach (var (number, asker) in awaited)
            if (asker.Until < Age) awaited.Remove(number);
        if (hasReadAll && ended != null) End(ended);
        else if (hasReadAll && IsSilent) End(IsOpen ? "The other end has fallen silent" : "The line took too long to open");
        else if (Due <= Soon) TimeIsUp();
    }

    private protected void Send(string frame) => transport.Send(frame);

    private protected void Tell(LineEvent heard) => Heard?.Invoke(heard);

    private protected void Opened()
    {
        IsOpening = false;
        IsOpen = true;
    }

    private protected void End(string? fault)
    {
        if (IsClosed) return;
        var wasOpen = IsOpen;
        IsOpening = IsOpen = false;
        awaited.Clear();
        transport.Close();
        OnClosed(wasOpen, fault);
    }

    // A frame is read whole before anybody is told, so that a listener's own fault is never taken for the sender's.
    void Read(string frame)
    {
        Action act;
        try { act = Understand(Packet.Read(frame)); }
        catch (FormatException e) { act = () => End(e.Message); }
        act();
    }

    Action Understand(Packet packet)
    {
        switch (packet.Head)
        {
            case Packet.Event when IsOpen:
                var (name, json) = packet.ReadEvent();
                return () => Hear(name, json, packet.Number);
            case Packet.Acknowledge when IsOpen && packet.Number is { } number:
                var answer = packet.ReadAnswer();
                return () => Acknowledged(number, answer);
            case Packet.Close or Packet.Disconnect:
                return () => End("Closed by the other end");
            default:
                return () => TakeOther(packet);
        }
    }

    void TakeOther(Packet packet)
    {
        if (packet.Head != Packet.Noop && !Take(packet)) End("A packet came that has no place here");
    }

    void Hear(string name, string? json, int? number)
    {
        if (name is not (Connect or Disconnect or Error)) Tell(new(name, json, number == null ? null : Answerer(number.Value)));
    }

    void Acknowledged(int number, string? json)
    {
        if (awaited.Remove(number, out var asker)) asker.Answered(json);
    }

    Action<string?> Answerer(int number)
    {
        var answered = false;
        return json =>
        {
            if (IsOpen && !answered) Send($"{Packet.Acknowledge}{number}[{json}]");
            answered = true;
        };
    }

    sealed record Asker(Action<string?> Answered, double Until);
}
