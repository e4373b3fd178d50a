namespace Strivane.Game.Inbox;

/// <summary>The answer with the ids that the server has stored as read.</summary>
public sealed class ReadStatus
{
    public ReadStatusData d = new();
}

public sealed class ReadStatusData
{
    public List<string> RID = [];
}
