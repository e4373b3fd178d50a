namespace Strivane.Game;

/// <summary>The search of the teams.</summary>
public sealed class SearchingPlayerTeamup() : Node("TeamupMode")
{
    internal void OnTable(EventJoinGame.Data table, bool isFinal)
    {
        if (isFinal) SocketTeamup.PlayGame();
    }
}
