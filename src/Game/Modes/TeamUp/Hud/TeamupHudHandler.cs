/*
 * Builds the seats and counters in its constructor, then routes the match's events to them. Seats
 * are addressed by placement, counters by team with mine first, and Tallies by side, so one kind
 * of index can't stand in for another. Init sets up the seating and hangs two handlers on the one
 * chat signal; both read game.LastSaid, and each ignores what belongs to the other.
 */
namespace Strivane.Game.Modes.TeamUp;

/// <summary>The table of two against two: four seats, a counter for each team, and what arrives for them.</summary>
public class TeamupHudHandler : OnlineHud
{
    const float TurningTime = 2;

    static readonly (string Name, string Title, SeatColors Colors)[] teams =
        [("coinCollectionTeamA", "_Your team", SeatColors.OwnTeam), ("coinCollectionTeamB", "_Rivals", SeatColors.Rivals)];

    protected readonly TeamUpGame game;

    public TeamupHudHandler(TeamUpGame game, BoardView board) : base("TeamupHudHandler", game, board, TableLayout.Four)
    {
        var layout = Table.Layout;
        // AddCounter reads this field, so it is set before the counters are made.
        this.game = game;
        var own = game.Match.OwnSeat;
        TeamupPlayer[] seats = [.. layout.Seats.Select((spot, placement) => new TeamupPlayer(game, placement, spot))];
        CoinCollection[] counters = [.. teams.Select((team, i) => AddCounter(i, Seats.SideOf(own + i)))];
        Table.Put(new SeatMarks(seats[1], seats[3]), layout.Board);
        // Follows the order of the join record, not the placements, so seats are looked up by
        // placementId.
        Players = [.. game.Join.players.Select(who => Table.Put(seats[who.placementId]))];
        // Reorders the counters by side: if my side is 1, the result is counters[1], counters[0].
        Tallies = [counters[Seats.SideOf(own)], counters[Seats.SideOf(own + 1)]];
        Seating = Add(new TeamupPlayersControllerWrapper(game, seats, counters));
        AddPrizeAndTalk();
    }

    public override TeamupPlayersControllerWrapper Seating { get; }

    /// <summary>A match in free style begins.</summary>
    public Signal OnFreestyleModeUI { get; } = new();

    /// <summary>A match in black and white begins.</summary>
    public Signal OnBlackAndWhiteModeUI { get; } = new();

    /// <summary>The placement opposite.</summary>
    public static int GetPlayerTeammateIndex(int playerIndex) => (playerIndex + 2) % 4;

    public override void Init()
    {
        Seating.Init();
        game.Events.ChatMsg.onReceived.Add(this, OnReceiveChatMsg);
        game.Events.ChatMsg.onReceived.Add(this, OnReceivedEmoji);
        (game.Match.Settings.isBlackWhite ? OnBlackAndWhiteModeUI : OnFreestyleModeUI).Raise();
        if (!game.IsResumed) ShowGameStartNotification();
        ShowChatButton();
        WaitForBanner(BannerScreen.BANNER_ONLINE_TWO_V_TWO_INGAME);
    }

    public override void SetBoardAndBg(string lobbyId) => LobbyLook.Apply(lobbyId, isTeamUp: true, Board, game.Background);

    /// <summary>The seats stand close together, so a notice hides all chat lines.</summary>
    public override void ShowQueenRelatedMsg(string text, int seat, bool isBad = false)
    {
        // Done before the base call; DisableChatMsg leaves notices alone.
        foreach (var player in Players.Cast<TeamupPlayer>()) player.DisableChatMsg();
        base.ShowQueenRelatedMsg(text, seat, isBad);
    }

    public void OnAnyPlayerLeftEvent(int playerIndex)
    {
        // A negative index means no seat and is ignored.
        if (playerIndex >= 0) Seating[playerIndex].OnPlayerLeftDisplay();
    }

    /// <summary>Turns the board to my mate's baseline, or back to mine.</summary>
    public void RotateCameraBasedOnChance(bool isPlayingOpponentTurn) => Board.Turning.Play(isPlayingOpponentTurn ? 180 : 0, TurningTime);

    /// <summary>Shows a line, and hides that of the sender's mate. A line that comes while a notice is shown is dropped.</summary>
    public virtual void OnReceiveChatMsg()
    {
        var line = game.LastSaid;
        if (line.msg == "" || line.GetSrcType() == EventChatMsg.SourceType.RESULT_SCREEN || Seating.isAnyQueenMsgActive) return;
        var sender = Speaker(line.sender);
        // The mate sits two placements on: a line from 3 clears the chat of (3 + 2) % 4 = 1. With
        // no known sender nothing is cleared.
        if (sender != null) Seating[GetPlayerTeammateIndex(sender.placementId)].DisableChatMsg();
        ShowLine(line);
    }

    public virtual void OnReceivedEmoji()
    {
        var emoji = game.LastSaid;
        if (!emoji.IsEmoji) return;
        var sender = Speaker(emoji.sender);
        if (sender == null) return;
        // The sender's running gift and earlier emoji go first, so that the new emoji doesn't
        // overlap them.
        GiftAnimation.DestroyGiftForUserID(sender.userId);
        DestroyEmojiImmediately(sender.userId);
        AnimateEmoji(sender, emoji.index);
    }

    public void DestroyEmojiImmediately(string userId) => DestroyEmojiAt(game.Join.GetCurrentTurnId(userId));

    protected override void KeepLine(string frame) =>
        game.inGameChatHistory.AddTeamUpChatHistoryData((TeamupEventChatMsg)game.Events.ChatMsg, frame);

    protected override void ShowTallies() => Seating.UpdateHudCoin();

    /// <summary>
    /// The index picks name, colours and place, while side says whose pucks are counted; for my
    /// team the index is 0 even when its side is 1.
    /// </summary>
    CoinCollection AddCounter(int index, int side)
    {
        var (name, title, colors) = teams[index];
        var counter = new TeamCounter(name, title, colors, Board.Look, game.Match.Settings, side);
        return Table.Put(counter, Table.Layout.Counters[index]).Coins;
    }
}
