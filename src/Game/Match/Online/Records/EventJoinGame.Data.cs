namespace Strivane.Game;

public partial class EventJoinGame
{
    /// <summary>The join table, as the match knows it.</summary>
    public sealed class Data : JoinGame.Data;

    /// <summary>A player, as the match knows him.</summary>
    public sealed class PlayerInfo : Player;

    public static class GameType
    {
        public const string FREE_STYLE = MatchSettings.FreeStyle, BLACK_WHITE = MatchSettings.BlackWhite;
    }
}
