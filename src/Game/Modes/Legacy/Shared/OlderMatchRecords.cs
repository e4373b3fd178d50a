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

    /// <summary>0 is the player at this device. One who is missing has nothing.</summary>
    public Player PlayerAt(int seat)
    {
        var isOwn = seat == 0;
        return players.FindLast(player => (player.userId == GameProperties.StrOnlinePlayerId) == isOwn) ?? new();
    }

    public Tally PucksOf(Player player) =>
        gameData.Where(puck => player.coins.Contains(puck.id)).Aggregate(new Tally(), static (sum, puck) => sum.With(puck.tag, 1));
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
    public TData data = new();

    public sealed class TData
    {
        public int t;
        public string cTurn = "";
        public string turnNo = "";
        public int waitTime;
        public List<string> away = []; // whose connection is lost
    }
}

/// <summary>A line that somebody has said.</summary>
public sealed class ChatClass
{
    public ChatClassData data = new();
}

public sealed class ChatClassData
{
    public string game_id = "";
    public string userId = "";
    public string msg = "";
}

/// <summary>Somebody's answer to the rematch.</summary>
public sealed class PlayAgainResponseRoot
{
    public int status;
    public PlayAgainResponseData data = new();
    public string message = "";
    public int flag;
}

public sealed class PlayAgainResponseData
{
    public string game_id = "";
    public int playAgain; // 1 accepts; all else declines
    public string userId = "";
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
