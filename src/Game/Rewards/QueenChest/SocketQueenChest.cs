namespace Strivane.Game;

/// <summary>Hears how many queens the player has pocketed for the chest.</summary>
public static class SocketQueenChest
{
    public static void OnQueenChestCount(QueenChestCount count)
    {
        var data = GameManager.Instance.dataManager;
        data.PlayerProfileData.queenCount = count.data.queenCount;
        data.SavePlayerProfile();
    }
}

/// <summary>The event that tells the count.</summary>
public sealed class QueenChestCount
{
    public QueenChestCountData data = new();
}

/// <summary>The queens that count for the next chest.</summary>
public sealed class QueenChestCountData
{
    public int queenCount;
}
