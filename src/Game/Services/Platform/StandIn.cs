namespace Strivane.Game;

/// <summary>How a stand-in answers.</summary>
public enum Outcome
{
    Success,
    Refusal,
    NoAnswer,
}

/// <summary>Plays a platform that a desktop doesn't have. It is a service, found by its interface, and its outcome can be chosen.</summary>
public abstract class StandIn(string name, Outcome outcome) : Node(name)
{
    public Outcome Outcome { get; set; } = outcome;

    /// <summary>Answers a frame later, as the real one would, with the outcome that is chosen now.</summary>
    protected void Answer(Action success, Action refusal)
    {
        if (Outcome != Outcome.NoAnswer) App.Post(Outcome == Outcome.Success ? success : refusal);
    }
}
