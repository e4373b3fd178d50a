namespace Strivane.Game;

/// <summary>What everybody may see of a player.</summary>
public sealed class Stats : ResultCounters
{
    public string _id = "";
    public string s_name = "";
    public int level;
    public string s_profile = "";
    public int xp = 50;
    public int xpReq;
    public int coins;
    public int s_country_code;
    public LoginType loginType;
    public int puck;
    public int frame;
    public StrikerData strikerData = new();

    /// <summary>Says whose they are, as the entry of a list has that player.</summary>
    public Stats Of(string userId, string name, int level, string picture, LoginType login)
    {
        _id = userId;
        s_name = name;
        this.level = level;
        s_profile = picture;
        loginType = login;
        return this;
    }
}

/// <summary>Another player's statistics, opened for viewing.</summary>
public sealed class StatsData
{
    public Stats playerInfo = new();
    public bool isaddFriendBtnEnabled;
    public bool isBlockUserBtnEnabled;

    /// <summary>The buddy request from which they were opened, if any.</summary>
    public string requestId = "";
}
