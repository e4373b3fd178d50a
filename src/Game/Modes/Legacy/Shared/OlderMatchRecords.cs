namespace Strivane.Game;

/// <summary>A turn of the older match as the server tells it, also in a resume answer.</summary>
public sealed class GameSyncCallback
{
    public GameSyncCallbackData? data;
    public int flag;
}

public sealed class GameSyncCallbackData
{
    public string playedBy = "";
    public string cTurn = "";
    public int turnNo;
    public List<GameData> gameData = [];
    public List<Player> players = [];
    public int outcome;
    public int waitTime;
    public string strikerPos = "";
    public string status = "";
    public List<int> fId = [];
    public int reason;
}

/// <summary>The shooter's report in the older match.</summary>
public sealed class GameSync
{
    public List<int> events = [];
    public string _id = "";
    public string cTurn = "";
    public int turnNo;
    public List<GameData> gameData = [];
    public List<float> fp = [];
    public string strikerPos = "";
}

/// <summary>Where the opponent's striker stands, and how it aims.</summary>
public sealed class UpdatedPosition
{
    public Data data = new();
    public int flag;

    public sealed class Data
    {
        public float x, y;
        public int angle;
        public float power;
    }
}

/// <summary>The clock of a turn.</summary>
public sealed class GameTimer
{
    public Data data = new();

    public sealed class Data
    {
        public int t;
        public string cTurn = "";
        public string turnNo = "";
        public int waitTime;
    }
}

/// <summary>A match that was left.</summary>
public sealed class ExitGame
{
    public ExitGameData data = new();
    public int flag;
}

public sealed class ExitGameData
{
    public string status = "";
    public string _id = "";
}

/// <summary>A shot by angle and force.</summary>
public sealed class TakeShot
{
    public Data data = new();

    public sealed class Data
    {
        public string _id = "";
        public float angle, force;
        public float x, y;
        public string userId = "";
    }
}
