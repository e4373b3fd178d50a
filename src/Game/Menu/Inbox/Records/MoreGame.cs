namespace Strivane.Game.Inbox;

/// <summary>The answer with the other games.</summary>
public sealed class MoreGame
{
    public MoreGameList d = new();
}

public sealed class MoreGameList
{
    public List<MoreGameData> O = [];
}

public sealed class MoreGameData : InboxItem
{
    public string N = ""; // name
    public string PSU = ""; // the link that is opened
    public string ASU = ""; // the same in another store
    public string GT = "";
    public string A = "";
    public string S = ""; // sort key
}
