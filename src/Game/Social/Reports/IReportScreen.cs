namespace Strivane.Game;

/// <summary>The screen of a match on which a player is reported.</summary>
public interface IReportScreen
{
    EventJoinGame.PlayerInfo playerInfo { set; }
}
