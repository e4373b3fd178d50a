namespace Strivane.Game;

/// <summary>The table of one online match, as the match's states lead it. A rematch has a new one.</summary>
public abstract partial class OnlineHud(string name, OnlineScene scene, BoardView board, TableLayout layout)
    : MatchHud(name, scene, scene.Match, board, layout)
{
    string? callToTurn;

    /// <summary>The seats by placement, with their clocks and hearts.</summary>
    public abstract OnlineSeats Seating { get; }

    /// <summary>Play opens: seats are filled, listeners bound, and the first banner shows.</summary>
    public abstract void Init();

    /// <summary>The player of a seat shoots next.</summary>
    public virtual void TurnChanged(int turnId)
    {
        ShowTurn(turnId);
        foreach (var (seat, panel) in Players.Index()) panel.State = seat == turnId ? "_Playing" : "_Waiting";
        if (turnId == scene.Match.OwnSeat)
        {
            App.Calls = callToTurn = Phrase.Of("_Your turn");
            ShowTask(turnId);
        }
        Seating.TurnChanged(turnId);
    }

    /// <summary>The shot has left, or the turn has ended without one: no clock runs.</summary>
    public virtual void TurnEnded()
    {
        Seating.StopClocks();
        App.EndCall(callToTurn);
    }

    /// <summary>The latest record has reached the board: hearts and experience follow.</summary>
    public void ShowRecord() => Seating.OnGameSyncReceived();

    /// <summary>Gives board and background the look of a lobby.</summary>
    public abstract void SetBoardAndBg(string lobbyId);

    /// <summary>Marks a player, by placement, as one whose talk isn't shown.</summary>
    public void SetChatIconPlayer(int playerIndex, bool status) => Seating.players[playerIndex].UpdateChatIconStatus(status);

    protected override void OnWake()
    {
        base.OnWake();
        scene.Match.Ended += ShowResult;
        // A resumed match has its tallies from the start.
        ShowTallies();
    }

    protected override void OnDestroy()
    {
        App.EndCall(callToTurn);
        base.OnDestroy();
    }
}
