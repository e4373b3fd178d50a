namespace Strivane.Game;

/// <summary>The answer that carries today's reward.</summary>
public sealed class V2_DailyRewardStatusRoot
{
    public V2_DailyRewardStatus d = new();
    public string m = "";
    public int f;
}
