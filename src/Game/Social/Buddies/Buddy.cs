namespace Strivane.Game;

/// <summary>A buddy, or a recent opponent.</summary>
public sealed class Buddy
{
    public string _id = "";
    public string s_name = "";
    public int buddyCount;
    public string s_socket_id = "";
    public int isOnline;
    public string s_facebook_id = "";
    public int level;
    public string s_profile = "";
    public LoginType loginType;
    public Stats stats = new();

    public Stats Profile() => stats.Of(_id, s_name, level, s_profile, loginType);
}

/// <summary>The answer with the buddies, or with the recent opponents.</summary>
public sealed class RootOfBuddies
{
    public DataOfBuddy d = new();
    public string m = "";
    public int f;
}

public sealed class DataOfBuddy
{
    public List<Buddy> buddies = [];
    public int pageNo;
    public int totalPages;
}
