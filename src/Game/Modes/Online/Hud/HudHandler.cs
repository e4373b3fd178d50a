namespace Strivane.Game.Modes.Online;

/// <summary>The table of one against one: the two seats and the prize.</summary>
public sealed class HudHandler : OnlineHud
{
    internal readonly PlayersController playersController;

    readonly Game game;

    public HudHandler(Game game, BoardView board) : base("HudHandler", game, board, TableLayout.Two)
    {
        this.game = game;
        Tallies = [new(board.Look, game.Match.Settings, 0), new(board.Look, game.Match.Settings, 1)];
        Player[] seats = [.. game.Join.players.Select(who => Add(new Player(Table.Layout.Seats[who.placementId], who.placementId, Tallies[who.turnId])))];
        Players = [.. seats.Select(seat => Table.Put(seat.Panel))];
        Add(playersController = new PlayersController(game, [.. game.Join.players.OrderBy(static who => who.placementId).Select(who => seats[who.turnId])]));
        Table.Put(new PrizePill((int)GameManager.Instance.onlineWinAmt), Table.Layout.Prize!.Value);
    }

    public override void Init()
    {
        playersController.Init();
        ShowGameStartNotification();
    }

    public override void TurnChanged(int turnId)
    {
        ShowTurn(turnId);
        foreach (var (seat, panel) in Players.Index()) panel.State = seat != turnId ? "_Waiting" : seat == game.Match.OwnSeat ? "_Your turn" : "_Playing";
        playersController.TurnChanged(turnId);
    }

    public override void TurnEnded() => playersController.StopClocks();

    public override void ShowRecord() => playersController.OnGameSyncReceived();

    public override void SetBoardAndBg(string lobbyId) => LobbyLook.Apply(lobbyId, isTeamUp: false, Board, game.Background);

    public override void SetChatIconPlayer(int playerIndex, bool status) => playersController.players[playerIndex].UpdateChatIconStatus(status);

    public void OnClickProfilePic(int id) { }

    public void ShowAutoMoveInfo() { }
}
