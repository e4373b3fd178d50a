namespace Strivane.Game.Inbox;

/// <summary>The answer with the community's links.</summary>
public sealed class Community
{
    public CommunityList d = new();
}

public sealed class CommunityList
{
    public List<CommunityData> C = [];
}

public sealed class CommunityData : InboxItem
{
    public string U = ""; // link
    public string S = ""; // sort key
    public string GT = ""; // kind
    public string T = ""; // title
}
