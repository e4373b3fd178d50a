namespace Strivane.Game;

/// <summary>How many challenges wait for an answer.</summary>
public sealed class SocketChallengeCountData
{
    public ChallengeCountData d = new();
}

/// <summary>The counts of the ordinary and of the VIP tables.</summary>
public sealed class ChallengeCountData
{
    public int challengeCount;
    public int vipChallengeCount;
}
