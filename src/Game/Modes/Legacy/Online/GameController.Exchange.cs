namespace Strivane.Game.Modes.Legacy;

// The exchange of turns with a server. Without the older online match nothing is sent, and nothing comes.
public sealed partial class GameController
{
    public void InitMultiplayer() => StrikerController.Init();

    public void SendStrikerForcely() => (_SendStrikerToServer, _BSendStrikerData) = (Striker.position, false);

    public void RemoveStrikerStripMovement() { }

    public void MultiplayerSetStrikerToInitial() { }

    /// <summary>The own baseline has no free spot: the report holds the present turn and board, and no paths.</summary>
    public void ReportSkippedTurn() { }

    public void SetBoardOnFakeShot() { }
}
