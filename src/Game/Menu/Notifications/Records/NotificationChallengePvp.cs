namespace Strivane.Game;

/// <summary>
/// A challenge that the player can act on. All challenges have the same priority, but for a yes that comes again, and for one that was
/// missed.
/// </summary>
public class NotificationChallengePvp(SendChallengeCallbackData challenge, float timer) : NotificationRecord(Priority, timer)
{
    const int Priority = 2;

    public SendChallengeCallbackData sendChallengeCallbackData = challenge;

    /// <summary>The online match in which an invitation to four has come.</summary>
    readonly string? match = challenge.IsForFour ? RunningMatch.OnlineId : null;

    /// <summary>
    /// Another online match has begun since, such as the rematch. Nobody tells when a room of four has gone, and leaving would cost an
    /// entry that he paid after he was invited.
    /// </summary>
    internal bool IsOutdated => match != null && RunningMatch.OnlineId is { } present && present != match;

    public override bool CheckCanShowNotification() => !RunningMatch.IsOverOnline && !IsOutdated;
}
