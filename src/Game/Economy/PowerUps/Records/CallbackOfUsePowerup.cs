namespace Strivane.Game;

/// <summary>The answer to the use of a power-up.</summary>
public sealed class CallbackOfUsePowerup
{
    public DataOfUsePowerup d = new();
    public string m = "";
    public int f;
}

/// <summary>The counts after it, or why it was refused.</summary>
public sealed class DataOfUsePowerup : PowerUpCounts
{
    public const int LimitReached = 5;

    public string message = "";
    public int flag;
}
