namespace Strivane.Game;

// What the next or current match is, and how the last one ended.
public partial class GameManager
{
    public GameMode gameMode;
    public string gameType = ""; // a text of GameType
    public OMPGameType ompGameType;
    public LobbyNavigation lobbyNavigation;
    public LobbyTap lobbyTap = LobbyTap.None;
    public int currLobby;
    public int currVipLobbyId = 3;
    public int _isVipLobby; // 1 during a VIP match
    public long onlineWinAmt;
    public long onlineLobbyAmt;
    public string String_Toss = ""; // "Head" gives the local player the first turn
    public SandboxMode sandBoxMode = SandboxMode.None;
    public int puckCountOfVSComputer = 9; // or 6
    public int currentLevelNumber;
    public int challengesUnlocked;
    public string _ChallengeId = "";
    public string _ChallengeGameId = "";
    public CodeBase _CodeBase = CodeBase.Refactored;
    public StoreTab CurrentStoreTab { get; set; } = StoreTab.None;

    // Equipment by item id.
    public int comUserPuckID;
    public int comAIPuckID;
    public int ompUserPuckID;
    public int ompOpponentPuckID;
    public int ompPlayerFrameID;
    public int ompOponentFrameID;
    public int ompUserStrikerID;
    public int ompOpponentStrikerID;
    public int localUserStrikerID => dataManager.PlayerProfileData.striker;

    // Results.
    public GameResult lastOMPResult;
    public bool _bLastGameStatus; // the last match was won
    public string GameOverSentence = "";
    public string txtWin = "_Won";
    public string txtLose = "_Lost";
    public string textTie = "_Draw";
    public string ValtxtWin = "Won";
    public string ValtxtLose = "Lost";
    public string ValtextTie = "Draw";
    public int QueenPlayerNumber = 3;
    public int _trickShotCoinPotCounter = 3;
    public List<int> listOfUnlockLevelNumber = [];
    public int oldStar;
    public int tsUserPwrUPCount;
    public bool nextLevel;
    public bool loadChallangeList;
    public bool isGameOver;
    public bool bNoPlayerFound;

    /// <summary>The next banner of the match.</summary>
    public InGameNotificationData _InGameNotificationData = new();
}
