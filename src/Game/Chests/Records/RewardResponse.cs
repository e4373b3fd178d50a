namespace Strivane.Game;

/// <summary>What came out of a chest, or of a mystery card.</summary>
public sealed class RewardResponse
{
    public int s;
    public Reward_Data d = new();

    /// <summary>Made when the reward is taken, for they tell what it has changed.</summary>
    internal List<GachaCard> Cards = [];
}

/// <summary>The balances have the reward in them; a negative one was left out.</summary>
public sealed class Reward_Data
{
    public ChestReward reward = new();
    public int coins = -1;
    public int cash = -1;
    public int chestUnlockKeys = -1;
}

public sealed class ChestReward
{
    public string _id = "NON";
    public List<RewardCard> cards = [];
    public string txid = "";
    public string chestId = ""; // the chest's type, as a number
}
