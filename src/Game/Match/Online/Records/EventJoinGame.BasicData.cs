namespace Strivane.Game;

public partial class EventJoinGame
{
    /// <summary>The players of a match by seat, as the join record and every turn record list them.</summary>
    public class BasicData
    {
        public List<PlayerInfo> players = [];

        public int GetPlayersCount() => players.Count;
        public PlayerInfo? GetPlayer(string id) => players.Find(player => player.userId == id);
        public PlayerInfo? GetUser() => GetPlayer(GameProperties.StrOnlinePlayerId);
        public PlayerInfo? GetOpponent() => players.Find(static player => player.userId != GameProperties.StrOnlinePlayerId);

        /// <summary>The seat of a player; -1 for who has none.</summary>
        public int GetCurrentTurnId(string id) => players.FindIndex(player => player.userId == id);

        public PlayerInfo? GetOpponentLeft() => AtTableOfFour(1);
        public PlayerInfo? GetTeammate() => AtTableOfFour(2);
        public PlayerInfo? GetOpponentRight() => AtTableOfFour(3);

        public void SetTempCoinValue(int coin) => GetUser()?.tmpCoins = coin;

        /// <summary>Gives each player seat and placement; false, and nothing changes, if I am not among them.</summary>
        internal bool Number()
        {
            var own = GetCurrentTurnId(GameProperties.StrOnlinePlayerId);
            if (own < 0) return false;
            foreach (var (seat, player) in players.Index())
            {
                player.turnId = seat;
                player.placementId = (seat - own + players.Count) % players.Count;
            }
            return true;
        }

        PlayerInfo? AtTableOfFour(int placement)
        {
            var user = GetUser();
            return user == null ? null : players.ElementAtOrDefault((user.turnId + placement) % 4);
        }
    }
}
