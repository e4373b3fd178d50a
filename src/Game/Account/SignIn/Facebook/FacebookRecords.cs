namespace Strivane.Game;

/// <summary>What the player allowed at the last login.</summary>
public sealed class FbPermissions
{
    public List<string> Permissions = [];
}

/// <summary>The Graph's list of the player's friends.</summary>
public sealed class FaceBookFriendData
{
    public string id = "";
    public Friends friends = new();

    public sealed class Friends
    {
        public List<Datum> data = [];
    }
}

/// <summary>A person as the Graph names them.</summary>
public sealed class Datum
{
    public string name = "";
    public string id = "";
    public int isOnline;
    public int reqStatus;
    public int level;
}

/// <summary>The friends, with what our server knows of them.</summary>
public sealed class OnFbOnlineStatus
{
    public OnFbOnlineStatusData data = new();
}

public sealed class OnFbOnlineStatusData
{
    public List<UserIdOnlineStatus> userIds = [];
}

/// <summary>A friend: the name is Facebook's, s_name the one in the game.</summary>
public sealed class UserIdOnlineStatus
{
    public string name = "";
    public string s_name = "";
    public string userId = "";
    public string fbId = "";
    public string s_profile = "";
    public int isOnline;
    public int level;
    public int loginType;
    public Stats stats = new();

    public string GetFbImageLink() => s_profile == "" ? "0" : s_profile;
}

/// <summary>The friends about whom our server is asked.</summary>
public sealed class FbUserIdData
{
    public List<UserIds> userIds = [];

    public sealed class UserIds
    {
        public string userId = "";
        public string fbId = "";
    }
}

/// <summary>Who invites, for the reward of both.</summary>
public sealed class FBAppInviteData
{
    public string refCode = "";
    public string name = "";
}
