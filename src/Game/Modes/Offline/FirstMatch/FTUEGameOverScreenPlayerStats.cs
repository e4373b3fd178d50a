namespace Strivane.Game.Modes.Offline;

/// <summary>A player on the result of the first match.</summary>
public sealed class FTUEGameOverScreenPlayerStats(bool isUser) : ResultSeat(isUser ? "P1" : "P2", isUser, chatTime: 1)
{
    public void Initialize(Contender who, bool hasWon, int prize, Tally pucks, BoardLook look)
    {
        Show(who, hasWon ? prize : null, hasLost: !hasWon);
        ShowPucks(pucks, look);
    }
}
