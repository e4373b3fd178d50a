namespace Strivane.Game;

/// <summary>What lies behind a board.</summary>
public sealed class BgColor
{
    public string id = "";
    public string picture = "";
}
