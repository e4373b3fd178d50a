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

    /// <summary>Takes a doubled reward off the day's number when it is claimed, since it may be paid though its answer is lost.</summary>
    public void CountDouble()
    {
        if (PlayerProfileData.doublesLeft > 0) PlayerProfileData.doublesLeft--;
    }
}
