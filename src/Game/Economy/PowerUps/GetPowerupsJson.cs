namespace Strivane.Game;

/// <summary>Fetches the packs of power-ups. None are on sale so far.</summary>
public static class GetPowerupsJson
{
    public static void GetJson() { }
}
