namespace Strivane.Game;

/// <summary>The slices of the spin wheel.</summary>
public sealed class SpinWheelRoot
{
    public SpinWheelItemArray d = new();
    public string m = "";
    public int f;
}

/// <summary>A version of the slices, in wheel order.</summary>
public sealed class SpinWheelItemArray
{
    public int version;
    public List<SpinWheelItems> values = [];
}

/// <summary>A slice; type 0 is coins, anything else cash.</summary>
public sealed class SpinWheelItems
{
    public int id;
    public int val;
    public int type;
}
