namespace Strivane.Server;

// What the profile shows of a player. The features that change a field find it here.
public sealed partial class Player
{
    /// <summary>The number of an avatar.</summary>
    public int Avatar { get; set; }

    /// <summary>He shows the picture of his provider's account instead, which every game draws from its id.</summary>
    public bool ShowsAccountPicture { get; set; }

    /// <summary>What others get as "s_profile".</summary>
    [System.Text.Json.Serialization.JsonIgnore] public string Picture => ShowsAccountPicture ? ProviderId : $"{Avatar}";

    /// <summary>A position in the list of countries; 0 is none.</summary>
    public int Country { get; set; }
    public string IpCountry { get; set; } = "";

    // Nobody else gets to see these.
    public string PhNumber { get; set; } = "";
    public string MailAddr { get; set; } = "";
    public string FcmToken { get; set; } = "";
    public int CanChat { get; set; }

    public PowerUps PowerUps { get; set; } = new();
    public SandboxPucks Sandbox { get; set; } = new();

    /// <summary>Finished matches by the names of <see cref="Profile.Results"/>, such as "OMPBWW".</summary>
    public Dictionary<string, int> Results { get; set; } = [];
    public int WinStreak { get; set; }

    /// <summary>0 until the first match has been played.</summary>
    public int Ftue { get; set; }
    public int QueenCount { get; set; }
    public int NoAds { get; set; }

    public List<int> TsLevel { get; set; } = [];
    public List<int> TsLevelStars { get; set; } = [];
    public List<int> ClaimTsLevelReward { get; set; } = [];
}

/// <summary>A player's pucks for the sandbox.</summary>
public sealed record SandboxPucks(int white = 0, int black = 0, int queen = 0);
