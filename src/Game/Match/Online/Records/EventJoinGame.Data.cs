namespace Strivane.Game;

public partial class EventJoinGame
{
    /// <summary>The join record: a match as it stood when I came to its table.</summary>
    public sealed class Data : BasicData
    {
        public string gameType = "";
        public string roomMode = ""; // "PR": a private room, "CH": a challenge; in team-up a TeamUpRoomMode
        public string lobbyId = "";
        public int lobbyChips; // the entry fee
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
        public string ownerId = "";
        public string roomCode = "";

        /// <summary>The players have chosen each other.</summary>
        public bool IsAmongFriends => roomMode is JoinGame.PrivateRoom or JoinGame.Challenge;

        public bool IsGameType(string type) => gameType == type;

        /// <summary>Of a table of four; a text that is no number counts as a search.</summary>
        public TeamUpRoomMode GetRoomMode() => (TeamUpRoomMode)(int.TryParse(roomMode, out var mode) ? mode : 0);

        public int GetAvailablePuckTypeCounts() => GameManager.Instance.dataManager.GetSpriteCount(EquipmentItemType.PUCK);
    }

    public static class GameType
    {
        public const string FREE_STYLE = MatchSettings.FreeStyle, BLACK_WHITE = MatchSettings.BlackWhite;
    }
}
