namespace Strivane.Game;

/// <summary>How an item is obtained.</summary>
public enum EuipmentCurrencyType
{
    CASH,
    COIN,
    VIDEO,
    DAILY_REWARD,
    IAP,
    SEASON_PASS,
}
