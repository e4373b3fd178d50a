namespace Strivane.Game;

/// <summary>The calls of the day's reward, which the game doesn't give so far.</summary>
public static class SocketDailyReward
{
    public static void GetJson() { }
    public static void GetUserStatus() { }
}
