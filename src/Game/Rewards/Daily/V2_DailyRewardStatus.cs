namespace Strivane.Game;

/// <summary>Today's reward; status 1 means that it has just been granted.</summary>
public sealed class V2_DailyRewardStatus
{
    public int status;
    public int currentDay; // counted from 1
    public int firstCollect;
    public int lastConsecutive;
    public int coins = -1;
    public int cash = -1;
    public int frame = -1;
    public int puck = -1;
}
