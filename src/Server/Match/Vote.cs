namespace Strivane.Server;

/// <summary>An answer to the rematch; its number is the "playAgain" of the wire.</summary>
enum Vote
{
    Decline = 0,
    Accept = 1,

    /// <summary>The server declines for him: he lacks the fee, is gone, or his time is over.</summary>
    Unable = 2,
}
