namespace Strivane.Carrom;

/// <summary>What the queen asks of the seat at turn.</summary>
public enum QueenTask
{
    None,

    /// <summary>Only one puck is left beside her, and she must fall first.</summary>
    Take,

    /// <summary>The same in black and white, where the seat's last puck loses the match while she is on the board.</summary>
    TakeOrLose,

    /// <summary>She has fallen, and counts for nobody yet.</summary>
    Cover,
}
