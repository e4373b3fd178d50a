namespace Strivane.Server;

/// <summary>What a switch has in store for a call or an event.</summary>
sealed record Hitch
{
    /// <summary>It never reaches its handler.</summary>
    public bool Drops { get; init; }

    /// <summary>It gets this, and never reaches its handler.</summary>
    public Response? Answer { get; init; }

    /// <summary>How often its answer leaves.</summary>
    public int Answers { get; init; } = 1;

    public double Delay { get; init; }

    /// <summary>The sending of an answer, as the hitch would have it.</summary>
    public static Action OnTheWay(Hitch? hitch, Desk desk, Action send)
    {
        if (hitch == null) return send;
        return hitch.Delay > 0 ? () => desk.At(desk.Now.AddSeconds(hitch.Delay), () => desk.Tell(Send)) : Send;

        void Send()
        {
            for (var i = 0; i < hitch.Answers; i++) send();
        }
    }
}
