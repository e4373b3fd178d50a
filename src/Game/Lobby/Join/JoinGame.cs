namespace Strivane.Game;

/// <summary>The join table: the match at which the server has seated me, as the app-wide line keeps it until its scene is there.</summary>
public sealed class JoinGame
{
    public const string PrivateRoom = "PR", Challenge = "CH";

    public Data data = new();
    public string flag = "";

    public sealed class Data
    {
        public string gameType = "";
        public string roomMode = "";
        public string lobbyId = "";
        public int lobbyChips;
        public string ownerId = "";
        public List<Player> players = [];
        public string status = "";
        public List<GameData> gameData = [];
        public int turnNo;
        public string cTurn = "";
        public S2 s = new();
        public string _id = "";
        public int waitTime;
        public int winPoints;
        public CarromCustomPhyConfig pyValues = new();
        public string roomCode = "";
        public string isVipLobby = "";

        public GameOverStatus Status => WireName.Parse<GameOverStatus>(status);
        public bool IsAmongFriends => roomMode is PrivateRoom or Challenge;

        public TeamUpGameType GetRoomMode() => WireName.Parse<TeamUpGameType>(roomMode);
        public Player? GetUser() => players.Find(static player => player.userId == GameProperties.StrOnlinePlayerId);

        /// <summary>1 if that player has white.</summary>
        public int GetCurrentTurnId(string turnId) => players.Find(player => player.userId == turnId)?.isWhite ?? 0;
    }
}
