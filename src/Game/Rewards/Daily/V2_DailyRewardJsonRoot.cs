namespace Strivane.Game;

/// <summary>The answer that carries the table of the daily rewards.</summary>
public sealed class V2_DailyRewardJsonRoot
{
    public V2_DailyRewardJsonData d = new();
    public string m = "";
    public int f;
}
