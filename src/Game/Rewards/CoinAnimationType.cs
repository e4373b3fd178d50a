namespace Strivane.Game;

/// <summary>What flies to the header when a reward is paid.</summary>
public enum CoinAnimationType
{
    COIN,
    CASH,
    STAR,
}
