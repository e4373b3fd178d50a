namespace Strivane.Game;

/// <summary>A challenge that the player can act on. All challenges have the same priority, but for a yes that comes again.</summary>
public class NotificationChallengePvp(SendChallengeCallbackData challenge, float timer) : NotificationRecord(Priority, timer)
{
    const int Priority = 2;

    public SendChallengeCallbackData sendChallengeCallbackData = challenge;

    public override bool CheckCanShowNotification() => !RunningMatch.IsOverOnline;
}
