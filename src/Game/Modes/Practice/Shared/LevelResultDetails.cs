namespace Strivane.Game;

/// <summary>The log of the latest trick shots on this machine.</summary>
public sealed class LevelResultDetails
{
    public string playerName = "";
    public List<GamePlayinfo> gamePlayinfos = [];
}

/// <summary>How far a level has come: its index, the seconds used, its pucks and the shots.</summary>
public sealed class GamePlayinfo
{
    public int currentLevelnumber;
    public int winTime;
    public int totalCoinCount;
    public int strikerPlaycount;
    public int pocketCoinCount;
    public List<PocketedCoinInfo> pocketedCoinInfo = [];
}

/// <summary>A puck that fell: white is 2, black 1, the queen 0.</summary>
public sealed class PocketedCoinInfo
{
    public int coincolor;
    public string coinName = "";
}
