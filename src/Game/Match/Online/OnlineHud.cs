namespace Strivane.Game;

/// <summary>The table of one online match, as the match's states lead it. A rematch has a new one.</summary>
public abstract partial class OnlineHud(string name, OnlineScene scene, BoardView board, TableLayout layout)
    : MatchHud(name, scene, scene.Match, board, layout)
{
    /// <summary>Play opens: seats are filled, listeners bound, and the first banner shows.</summary>
    public abstract void Init();

    /// <summary>The player of a seat shoots next.</summary>
    public abstract void TurnChanged(int turnId);

    /// <summary>The shot has left, or the turn has ended without one: no clock runs.</summary>
    public abstract void TurnEnded();

    /// <summary>The latest record has reached the board: hearts and experience follow.</summary>
    public abstract void ShowRecord();

    /// <summary>Gives board and background the look of a lobby.</summary>
    public abstract void SetBoardAndBg(string lobbyId);

    /// <summary>Marks a player, by placement, as one whose talk isn't shown.</summary>
    public abstract void SetChatIconPlayer(int playerIndex, bool status);

    protected override void OnWake()
    {
        base.OnWake();
        scene.Match.Ended += ShowResult;
        // A resumed match has its tallies from the start.
        ShowTallies();
    }
}
