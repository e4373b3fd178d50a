namespace Strivane.Game;

/// <summary>A request that waits for my answer: _id is the request's, userId its sender's.</summary>
public sealed class PendingBuddy
{
    public string _id = "";
    public string userId = "";
    public string fbId = "";
    public string s_name = "";
    public int level;
    public string s_profile = "";
    public LoginType loginType;
    public Stats stats = new();
}

/// <summary>The answer with all such requests.</summary>
public sealed class RootPendingBuddies
{
    public DataOfPendingBuddies d = new();
    public string m = "";
    public int f;
}

public sealed class DataOfPendingBuddies
{
    public int pageNo;
    public int totalPages;
    public List<PendingBuddy> list = [];
}
