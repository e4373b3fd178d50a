namespace Strivane.Game;

/// <summary>A challenge that the player can act on. All challenges have the same priority, but for a yes that comes again.</summary>
public class NotificationChallengePvp(SendChallengeCallbackData challenge, float timer) : NotificationRecord(Priority, timer)
{
    const int Priority = 2;

    public SendChallengeCallbackData sendChallengeCallbackData = challenge;

    // Nobody tells when a room of four has gone, and after a result a rematch may follow: leaving that would cost the entry.
    readonly bool isForMenu = challenge.IsForFour && RunningMatch.IsOverOnline;

    public override bool CheckCanShowNotification() => isForMenu ? GameUtility.IsInMenu : !RunningMatch.IsOverOnline;
}
