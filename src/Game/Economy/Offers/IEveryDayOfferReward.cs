namespace Strivane.Game;

/// <summary>The popup that shows the day's share of the every-day offer.</summary>
public interface IEveryDayOfferReward
{
    void Setup(int earned, int daysClaimed, int totalDays, bool isCoins);
}
