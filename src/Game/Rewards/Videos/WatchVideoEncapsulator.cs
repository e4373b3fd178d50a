namespace Strivane.Game;

/// <summary>The rewards for watching videos, in coins or in cash.</summary>
public sealed class WatchVideoEncapsulator
{
    public WatchVideoData d = new();
    public string m = "";
    public int f;
}

/// <summary>The tiers in claiming order, which one is next, and what the last claim gave.</summary>
public sealed class WatchVideoData
{
    public int version;
    public int timer; // milliseconds until the next video
    public int freeTimer;
    public int freeValue;
    public int currentIndex;
    public int skips = -1; // how often the present wait was shortened, on whatever machine
    public int earned;
    public int coins;
    public int cash;
    public List<WatchVideoValues> values = [];

    /// <summary>Takes the answer to a claim; the tiers stay.</summary>
    public void Update(WatchVideoData data)
    {
        currentIndex = data.currentIndex;
        timer = data.timer;
        coins = data.coins;
        cash = data.cash;
        earned = data.earned;
    }
}

/// <summary>A tier; type 1 is cash, anything else coins.</summary>
public sealed class WatchVideoValues
{
    public int id;
    public int type;
    public int price;
}
