namespace Strivane.Game;

/// <summary>The level numbers whose reward the server hasn't confirmed yet.</summary>
public sealed class OfflineTrickShotReward
{
    public List<int> levels = [];
    public int coins;
}
