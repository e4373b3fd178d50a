namespace Strivane.Game;

/// <summary>The player's chest slots, as the server pushes them or answers.</summary>
public sealed class SlotUpdateData
{
    public SlotData d = new();
}

/// <summary>Times are the server's, in milliseconds since 1970.</summary>
public sealed class SlotData
{
    public SlotState slotState = new();
    public long currentTime;
}

public sealed class SlotState
{
    public List<Slot> slots = [];
    public int parallelUnlockCount;
}

/// <summary>One occupied slot.</summary>
public sealed class Slot
{
    public string _id = "NON";
    public int chestType = -1;
    public int lobbyId;
    public StaticProperties staticProperties = new();
    public long unlocksAt = -1;
    public long assignedAt;
    public long currentTime; // only in the answer about one slot
    public int watchedAdsCount = -1;
    public int state = -1;
    public int index = -1;
    public int isFtue;
    public int isVipLobby;
}

/// <summary>The answer to starting a chest's clock.</summary>
public class OpenResponseData
{
    public OpenData d = new();
}

/// <summary>The answer to shortening it by a video.</summary>
public sealed class WatchedAdResponseData : OpenResponseData
{
    public int s = -1;
}

public sealed class OpenData
{
    public Slot slot = new();
}
