namespace Strivane.Server;

/// <summary>A challenge that is still open. Nobody has paid yet. Its id begins with its receiver's, so that his can be listed.</summary>
/// <param name="GameId">Of the match that it leads to, or of the room of four into which it invites.</param>
sealed record Challenge(string Id, string GameId, string Sender, string Receiver, Terms Terms, DateTime SentAt)
{
    public ChallengeStatus Status { get; set; } = ChallengeStatus.Sent;
    public DateTime Until { get; set; }

    public bool IsInvitation => Terms.Seats > 2;

    public string Other(string player) => player == Sender ? Receiver : Sender;
}

/// <summary>In the numbers of the wire. The friend accepts or declines; after his yes the challenger confirms or withdraws.</summary>
enum ChallengeStatus { Replaced, Sent, Accepted, Impossible, Confirmed, Withdrawn, Declined, Unanswered, Unconfirmed }
