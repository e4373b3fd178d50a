namespace Strivane.Game;

/// <summary>A seat of an online match, as the server tells it. Equipment ids travel as texts.</summary>
public sealed class Player
{
    public string userId = "";
    public string status = "";
    public string name = "";
    public S s = new();
    public int missed;
    public List<int> coins = []; // ids of the pocketed pucks
    public int winAmt = 500;
    public int xp = 50;
    public int cXp;
    public int achievements = 4;
    public int level = 6;
    public int OMPBWW;
    public int OMPBWL;
    public int OMPFSW;
    public int OMPFSL;
    public int OMPFSD;
    public int OMP2BWW;
    public int OMP2BWL;
    public int OMP2FSW;
    public int OMP2FSL;
    public int OMP2FSD;
    public int COMBWW;
    public int COMBWL;
    public int COMFSW;
    public int COMFSL;
    public int COMFSD;
    public int s_country_code;
    public int isWhite;
    public int tmpCoins;
    public string s_profile = "";
    public string frame = "0";
    public string puck = "0";
    public string striker = "0";
    public int trail;
    public int strikerLevel;
    public int winStreak;
    public int loginType;
    public int xpReq;
    public StrikerData strikerData = new();
}

/// <summary>A place on the board.</summary>
public sealed class S
{
    public float x;
    public float z;
}
