namespace Strivane.Game;

/// <summary>How far a challenge has come, in the numbers of the wire. An answer is the status that its sender asks for.</summary>
public static class ChallengeStatus
{
    public const int Sent = 1, Accepted = 2, Impossible = 3;

    /// <summary>The challenger's yes and no, once his friend has accepted.</summary>
    public const int Confirmed = 4, Withdrawn = 5;

    public const int Declined = 6;

    /// <summary>It has expired: before the friend's answer, or before the challenger's.</summary>
    public const int Unanswered = 7, Unconfirmed = 8;
}

/// <summary>The values of <see cref="SendChallengeCallbackData.notificationStatus"/>.</summary>
public static class ChallengeBanner
{
    public const int None = 0, Accepted = 1, Received = 2, CantPlay = 3, Sent = 4, Expired = 5, Lapsed = 6;
}
