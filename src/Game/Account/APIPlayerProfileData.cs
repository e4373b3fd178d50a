namespace Strivane.Game;

/// <summary>The player's profile: the server's word on account, balances and progress, and what offline play has added since.</summary>
public sealed class APIPlayerProfileData : ResultCounters
{
    public string s_access_token = "";
    public string _id = "";
    public string s_profile = ""; // the number of a built-in avatar, or the address of a picture
    public string s_name = "";
    public int s_country_code;
    public string phNumber = "";
    public string mailAddr = "";
    public int canChat;
    public string ipCountry = "";
    public int iapStatus; // each decimal digit names a purchased pack
    public int newUser;
    public int xp = 50;
    public string countryName = "";
    public int coins;
    public int cash;
    public int puck;
    public int frame;
    public int trail;
    public int diamonds;
    public int striker;
    public int level = 1;

    // Wins, losses and draws in teams, and the winning streak, as the first match shows them.
    public int TUBWW;
    public int TUBWL;
    public int TUFSW;
    public int TUFSL;
    public int TUFSD;
    public int CWS;

    public List<int> tsLevel = []; // trick-shot level numbers that the server has recorded
    public List<int> tsLevelStars = []; // by level index
    public List<int> claimTsLevelReward = []; // level numbers whose reward was collected
    public List<string> iapPacks = [];
    public int queenCount;
    public int chestUnlockKeys;
    public int spinWheelAgainRewardCount;

    public string s_facebook_id = "";
    public string fbAccessToken = ""; // encrypted, also on its way to the server
    public string fbImage = "";
    public LoginType loginType;

    // Offline play that the server doesn't know yet.
    public int offlineCoins;
    public int offlineCOMBWW;
    public int offlineCOMBWL;
    public int offlineCOMFSW;
    public int offlineCOMFSL;
    public int offlineCOMFSD;
    public OfflineSynch? offlineSent; // the part of it that is on its way
    public bool isDataChanged;
    public Looks? looksBefore; // how the player looked before a provider's login to which the server hasn't agreed yet

    public int noAds;
    public int xpReq;
    public int bankrupt;
    public int doublesLeft = -1; // today; -1 until the server has said
    public int computerVideosLeft = -1; // today; -1 until the server has said
    public int powerUpVideosLeft = -1; // today; -1 until the server has said
    public int secondChestsLeft = -1; // today; -1 until the server has said
    public LastGame lastGame = new();
    public int otCash = 1;
    public int eStatus; // -1: deletion of the account was requested
    public string eStatusType = ""; // warnings as digits: 1 name, 2 picture, 3 chat
    public Ban? ban;
    public string sCustomMessage = "";
    public int nReportedCount;
    public int ftue;

    public string s_apple_id = "";
    public string appleAccessToken = "";
    public string s_apple_name = "";
    public string google_id = "";
    public string googleAccessToken = "";
    public string googleImage = "";
    public string googleImageUrl = "";

    public string serverTime = "";
    public PlayerProfilePowerUps powerUps = new();
    public bool canLastClaim;
    public int referralCount;
    public ClaimReward claimReward = new();
    public string SVID = "";
    public int wkOffDay;
    public int wkOffClaimed;
    public WeekendRewardClaimData? weekendReward;
    public bool gBadge;
    public bool[] goalsReached = []; // by their places
    public Sandbox sandbox = new();
    public bool showRefundPopup;
    public int tsPowerUp = -1;
    public int strikerIapVersion;

    static readonly string[] login =
    [
        nameof(loginType),
        nameof(s_facebook_id), nameof(fbAccessToken), nameof(fbImage),
        nameof(s_apple_id), nameof(appleAccessToken), nameof(s_apple_name),
        nameof(google_id), nameof(googleAccessToken), nameof(googleImage), nameof(googleImageUrl),
    ];

    /// <summary>What only this machine knows: no answer writes into these.</summary>
    public static readonly string[] Own =
    [
        .. login, nameof(s_access_token), nameof(isDataChanged), nameof(looksBefore), nameof(otCash),
        nameof(offlineCoins), nameof(offlineCOMBWW), nameof(offlineCOMBWL), nameof(offlineCOMFSW), nameof(offlineCOMFSL),
        nameof(offlineCOMFSD), nameof(offlineSent),
    ];

    /// <summary>The profile of another account, of which only the login is known, and what the provider has said.</summary>
    public APIPlayerProfileData ForAnotherAccount()
    {
        var known = Json.Parse(Json.Write(this));
        foreach (var key in known.Keys.Except([.. login, nameof(s_name), nameof(s_profile), nameof(ipCountry)])) known.Remove(key);
        return Json.Merge(new APIPlayerProfileData(), known);
    }
}

/// <summary>The last online game, and what it returned when it never got going.</summary>
public sealed class LastGame
{
    public string _id = "";
    public string status = "";
    public int coins;
    public int xp;
    public string gameType = "";

    /// <summary>WON, DRAW or else lost; an older server doesn't say.</summary>
    public string outcome = "";
}

/// <summary>
/// The bans of an account. End times are seconds or milliseconds since 1970; the digits 1, 2, 3 stand for name, picture, chat.
/// </summary>
public sealed class Ban
{
    public int cdays;
    public int ndays;
    public int idays;
    public long nameEndTime;
    public long imageEndTime;
    public long chatEndTime;
    public string type = ""; // temporary bans
    public string name = "";
    public string image = "";
    public string paramentType = ""; // permanent bans
}

/// <summary>A reward for updating the game; type 0 is coins, 1 cash.</summary>
public sealed class ClaimReward
{
    public int reward;
    public int type;
}

/// <summary>A reward of the every-day offer; type 0 is coins, anything else cash.</summary>
public sealed class WeekendRewardClaimData
{
    public int reward;
    public int type;
    public int days;
}

/// <summary>How many of each power-up the player owns.</summary>
public sealed class PlayerProfilePowerUps
{
    public int god_finger;
    public int powder;
    public int assistance;
    public int laser_line;
}

/// <summary>The player's pucks for the sandbox, and the seconds until they are refilled.</summary>
public sealed class Sandbox
{
    public SandboxPucksConfig pucks = new();
    public int isPremiumPurchase;
    public long remainingTime;
}

/// <summary>Pucks by colour.</summary>
public sealed class SandboxPucksConfig
{
    public int white;
    public int black;
    public int queen;
}

/// <summary>The answer that carries a profile.</summary>
public sealed class UserData
{
    public APIPlayerProfileData d = new();
}
