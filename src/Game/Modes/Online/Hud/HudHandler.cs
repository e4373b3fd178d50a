namespace Strivane.Game.Modes.Online;

/// <summary>The table of one against one: the two seats, and what arrives for them.</summary>
public sealed partial class HudHandler : OnlineHud
{
    internal readonly PlayersController playersController;
    readonly Game game;
    readonly Player[] seats;

    public HudHandler(Game game, BoardView board)
        : base("HudHandler", game, board, (game.IsVip ? TableLayout.Two : TableLayout.TwoWithoutPowerUps).WithCorner)
    {
        this.game = game;
        var players = game.Join.players;
        CoinCollection[] tallies = [.. players.Select(who => CoinCollection.For(board.Look, game.Match.Settings, who.turnId))];
        seats = [.. players.Select(who => new Player(game, who.placementId, Table.Layout.Seats[who.placementId], tallies[who.turnId]))];
        Tallies = tallies;
        Players = [.. seats.Select(seat => Table.Put(seat))];
        var byPlacement = players.OrderBy(static who => who.placementId).Select(who => seats[who.turnId]);
        Add(playersController = new PlayersController(game, [.. byPlacement]));
        AddPrizeAndTalk();
        var gifts = Table.Put(new GiftButton(game), game.IsVip ? TableLayout.BesideCorner : TableLayout.Corner);
        gifts.SetReceiverId(game.Join.GetOpponent()!.userId);
        if (game.IsVip) AddVipParts();
    }

    public override OnlineSeats Seating => playersController;

    public override void Init()
    {
        playersController.Init();
        game.Events.ChatMsg.onReceived.Add(this, OnReceiveChatMsg);
        game.Events.Emoji.onReceived.Add(this, OnReceivedEmoji);
        if (!game.IsResumed) ShowGameStartNotification();
        ShowChatButton();
        WaitForBanner(BannerScreen.BANNER_ONLINE_ONE_V_ONE_INGAME, FirebaseConstants.key1v1OMPInGame);
    }

    public override void TurnChanged(int turnId)
    {
        base.TurnChanged(turnId);
        PowerUpPanel?.ActiveDeactivePowerButton(turnId == game.Match.OwnSeat);
    }

    public override void TurnEnded()
    {
        base.TurnEnded();
        PowerUpPanel?.ActiveDeactivePowerButton(false);
    }

    public override void SetBoardAndBg(string lobbyId) => LobbyLook.Apply(lobbyId, isTeamUp: false, Board, game.Background);

    public void OnReceiveChatMsg() => ShowLine(game.Events.ChatMsg.data);

    public void OnReceivedEmoji()
    {
        var emoji = game.Events.Emoji.data;
        var sender = Speaker(emoji.userId);
        if (sender == null) return;
        GiftAnimation.DestroyGiftForUserID(sender.userId);
        AnimateEmoji(sender, emoji.msg);
    }

    public void DestroyEmojiImmediately(bool isSelf) => DestroyEmojiAt(playersController.players[isSelf ? 0 : 1].id);

    protected override void KeepLine(string frame) => game.inGameChatHistory.Add1Vs1ChatHistoryData(game.Events.ChatMsg, frame);

    protected override void ShowTallies()
    {
        foreach (var (seat, (white, black, queen)) in seats.Zip(game.Match.Tallies)) seat.SetCountWBQ(white, black, queen);
    }

    protected override void OnHide()
    {
        foreach (var seat in seats) seat.HideCustomChatMsg();
    }
}
