namespace Strivane.Game;

/// <summary>The answer to shortening the videos' waiting time.</summary>
public sealed class SkipTimerEncapsulator
{
    public SkipTimerData d = new();
}

/// <summary>Which ladder it was, "coins" or "cash".</summary>
public sealed class SkipTimerData
{
    public string type = "";
    public SkipTimerRewardDetails rewardDetails = new();
}

/// <summary>When the ladder begins anew, in milliseconds since 1970.</summary>
public sealed class SkipTimerRewardDetails
{
    public long resetTime;
    public int currentIndex;
}
