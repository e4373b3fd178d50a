namespace Strivane.Game;

/// <summary>What has become of a challenge: it was sent, has expired, or can't be played.</summary>
public sealed class NotificationChallengePvpInfo(SendChallengeCallbackData challenge, float timer)
    : NotificationChallengePvp(challenge, timer)
{
    public float expireTimeOfChallengeRequest = 15;
    public float expireTimeOfGameRequest = 30;
}
