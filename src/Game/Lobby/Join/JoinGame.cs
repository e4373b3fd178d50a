namespace Strivane.Game;

/// <summary>The join table: the match at which the server has seated me, as the app-wide line keeps it until its scene is there.</summary>
public sealed class JoinGame
{
    public const string PrivateRoom = "PR", Challenge = "CH";

    public Data data = new();
    public string flag = "";

    /// <summary>A match as it stood when I came to its table.</summary>
    public class Data : EventJoinGame.BasicData
    {
        public string gameType = "";
        public string roomMode = ""; // PrivateRoom or Challenge; in team-up a TeamUpRoomMode
        public string lobbyId = "";
        public int lobbyChips; // the entry fee
        public string isVipLobby = ""; // "1" or "0"
        public string ownerId = "";
        public string roomCode = "";
        public string status = "";
        public List<GameData> gameData = [];
        public int turnNo;
        public string cTurn = ""; // who shoots
        public string turnOwner = ""; // from whose seat
        public S2 s = new();
        public string _id = "";
        public int waitTime; // milliseconds for a shot
        public int winPoints;
        public CarromCustomPhyConfig pyValues = new();

        public GameOverStatus Status => WireName.Parse<GameOverStatus>(status);

        /// <summary>The players have chosen each other.</summary>
        public bool IsAmongFriends => roomMode is PrivateRoom or Challenge;

        public bool IsGameType(string type) => gameType == type;

        /// <summary>Of a table of four; a text that is no number counts as a search.</summary>
        public TeamUpRoomMode GetRoomMode() => (TeamUpRoomMode)(int.TryParse(roomMode, out var mode) ? mode : 0);

        public int GetAvailablePuckTypeCounts() => GameManager.Instance.dataManager.GetSpriteCount(EquipmentItemType.PUCK);
    }
}
