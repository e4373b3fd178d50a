using static Strivane.Game.Modes.Offline.LocalVsGameStateRunning;

namespace Strivane.Game.Modes.Offline;

/// <summary>Hands the table to the seat that shoots next. Before the break it lasts while the formation is turned.</summary>
public sealed class LocalVsSubStateWaitingForTurn(LocalVsGameStateRunning stateRunning) : MatchState((byte)SubState.WaitingForTurn)
{
    public override void Entry()
    {
        var main = stateRunning.pGameStateMain;
        var seat = stateRunning.playerTurnIndex;
        main.hudHandler.ShowTurn(seat);
        // The computer, and two friends, play with the plain striker.
        if (main.IsComputerMode() && seat == 0) GameManager.Instance.SetSelectedStrikerPhysics();
        else GameManager.Instance.SetSelectedStrikerPhysics(0, 1);
    }
}
