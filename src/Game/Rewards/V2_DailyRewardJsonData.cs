namespace Strivane.Game;

/// <summary>The daily rewards in day order; version 0 means that no table is held.</summary>
public sealed class V2_DailyRewardJsonData
{
    public int version;
    public List<V2_DailyRewardJsonItem> items = [];
}

/// <summary>One day. The cash is that of the first time and of every further time.</summary>
public sealed class V2_DailyRewardJsonItem
{
    public List<int> cash = [];
    public int day;
    public int coins;
    public V2_DailyRewardJsonFrame frame = new();
    public V2_DailyRewardJsonFrame puck = new();
}

/// <summary>A piece of equipment as a gift; a negative id is none.</summary>
public sealed class V2_DailyRewardJsonFrame
{
    public int id = -1;
    public int idVersion;
}
