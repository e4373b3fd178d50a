namespace Strivane.Game;

/// <summary>The result of a spin.</summary>
public sealed class SpinWheelActionRoot
{
    public SpinWheelActionData d = new();
    public string m = "";
    public int f;
}

/// <summary>The prize and the balances after it; -1 while unknown.</summary>
public sealed class SpinWheelActionData
{
    public int coins = -1;
    public int cash; // not 0: the prize is cash
    public int spin; // counted through his life
    public int earned = -1;
    public int spinAgain = -1;
    public int diamonds = -1;
    public int spinWheelAgainRewardCount;
}
