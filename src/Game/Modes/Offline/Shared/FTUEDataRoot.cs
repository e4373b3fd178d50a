namespace Strivane.Game;

/// <summary>The answer to the end of the first match.</summary>
public sealed class FTUEDataRoot
{
    public int status;
    public FTUEData? data;
    public string message = "";
    public int flag;
}

public sealed class FTUEData
{
    public int ftue;
    public int coins; // what has just been paid
    public ChestBoxData? chestBox;
}
