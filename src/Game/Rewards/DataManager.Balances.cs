namespace Strivane.Game;

public partial class DataManager
{
    /// <summary>Writes the server's balances into the profile and saves it. A negative one is one that the answer has left out.</summary>
    public void TakeBalances(int coins, int cash = -1)
    {
        if (coins >= 0) PlayerProfileData.coins = coins;
        if (cash >= 0) PlayerProfileData.cash = cash;
        SavePlayerProfile();
    }

    /// <summary>Counts a doubled reward against the day's when it is claimed: its answer may be lost, and it is paid all the same.</summary>
    public void CountDouble()
    {
        if (PlayerProfileData.doublesLeft > 0) PlayerProfileData.doublesLeft--;
    }
}
