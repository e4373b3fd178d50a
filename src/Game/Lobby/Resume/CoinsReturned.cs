namespace Strivane.Game;

/// <summary>Tells how many coins came back from an online match that the server has called off.</summary>
public sealed class CoinsReturned()
    : LastGameNote("_Coins returned", "_Your last match was called off.", "_Its entry is back in your purse.")
{
    [Preview("coins-returned")]
    static Node Preview()
    {
        LastGame.coins = 500;
        return Opened(new CoinsReturned());
    }
}
