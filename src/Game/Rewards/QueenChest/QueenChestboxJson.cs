namespace Strivane.Game;

/// <summary>The queen chest's rules.</summary>
public sealed class QueenChestboxJson
{
    public int s;
    public QueenChestboxJsonData d = new();
    public string m = "";
    public int f;
}

/// <summary>How many queens fill the chest, and until when (milliseconds since 1970).</summary>
public sealed class QueenChestboxJsonData
{
    public int version;
    public string endMilli = "";
    public int maxQueenCount;
}
