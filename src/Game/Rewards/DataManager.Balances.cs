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

    /// <summary>The same after a doubled reward, which counts against the day's.</summary>
    public void TakeDouble(int coins, int cash)
    {
        if (PlayerProfileData.doublesLeft > 0) PlayerProfileData.doublesLeft--;
        TakeBalances(coins, cash);
    }
}
