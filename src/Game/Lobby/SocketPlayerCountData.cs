namespace Strivane.Game;

/// <summary>How many people play where.</summary>
public sealed class SocketPlayerCountData
{
    public PlayerCountData data = new();
}

/// <summary>Players by game type (FS free style, BW black and white) and, in the lists, by lobby position.</summary>
public sealed class PlayerCountData
{
    public string lastGameId = "";
    public int COMP;
    public int LOCAL;
    public int FS;
    public int BW;
    public int TRICK;
    public int isShow;
    public List<int> FSA = [];
    public List<int> BWA = [];
    public int BWPUBTEAMUP;
    public List<int> BWPUBTEAMUPA = [];
    public int FSPUBTEAMUP;
    public List<int> FSPUBTEAMUPA = [];
    public List<int> BWVIPA = [];
}
