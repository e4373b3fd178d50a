/*
 * Builds matches from made-up data to show the table and its screens in a chosen state. Every
 * preview goes through Play, which sets up four seats, loads the scene and hands over the game;
 * from there a preview can feed in chat, votes or records, or click a button. Previews of the
 * result go through End, which finishes the match first and runs their own action later. The times
 * in the attributes leave room for these steps, so they change together with the delays.
 */
using Reason = Strivane.Game.EventGameSync.GameOverReasonType;
using Vote = Strivane.Game.EventPlayAgain.PlayAgainStatus;

namespace Strivane.Game.Modes.TeamUp;

/// <summary>Made-up matches of two against two: the table, and the screens over it.</summary>
static class TeamUpPreviews
{
    /// <summary>
    /// Seconds from loading. Offered is when End calls its last action: 2 until Play's callback and
    /// Offered - 2 = 8 more make 10.
    /// </summary>
    const float ResultShown = 5.4f, Offered = 10;

    /// <summary>A match under way, at my turn. <paramref name="then"/> is called after two seconds.</summary>
    public static Node Play(string gameType, Action<TeamUpGame>? then = null, Action<JoinGame.Data>? change = null, int ownSeat = 0)
    {
        var match = new MadeUpMatch(gameType, ownSeat: ownSeat, seats: 4);
        // Set before change runs, so a preview can still replace it; both come before Load.
        match.Table.lobbyId = "4";
        change?.Invoke(match.Table);
        return match.Load(SocketTeamup.MatchScene, then);
    }

    /// <summary>
    /// Written as JSON and passed to OnReceived, so the message is read by the event itself; the
    /// source goes as a number.
    /// </summary>
    public static void Say(TeamUpGame game, string sender, string msg, EventChatMsg.SourceType where = default, int index = 0) =>
        game.Events.ChatMsg.OnReceived(Json.Write(new { sender, msg, index, src = (int)where }));

    public static void Cast(TeamUpGame game, string who, Vote vote) =>
        MadeUpMatch.Tell(game.Events.PlayAgain, new EventPlayAgain.Data { userId = who, playAgain = (int)vote });

    /// <summary>Marks a player as gone: 1 by missed turns, 2 by leaving.</summary>
    public static void Remove(EventJoinGame.PlayerInfo player, int lr)
    {
        player.status = "EXIT";
        player.lr = lr;
    }

    [Preview("team-match", After = 3)]
    static Node BlackAndWhite() => Play(GameType.blackAndWhite, static game => Say(game, "Yuna", "Good luck!"));

    /// <summary>
    /// Seat 3 is the last of the four, counted from 0. The message has no text, only index 12.
    /// </summary>
    [Preview("team-match-free", After = 3)]
    static Node FreeStyle() => Play(GameType.freeStyle, ownSeat: 3, then: static game => Say(game, "Leela", "", index: 12));

    [Preview("team-queen", After = 3)]
    static Node LastPuck() => Play(GameType.blackAndWhite, change: MadeUpMatch.LeaveOnePuck);

    /// <summary>
    /// The record changes at 2 + 0.5 = 2.5 seconds, which leaves 1.3 until 3.8 for the table to
    /// follow.
    /// </summary>
    [Preview("team-match-for-mate", After = 3.8f)]
    static Node ForMate() => Play(GameType.blackAndWhite, static game => game.After(0.5f, () => MadeUpMatch.TellRecord(game, PlayForMate)));

    static void PlayForMate(EventGameSync.Data record)
    {
        // The state needs both: the turn belongs to the teammate, and the teammate has left.
        record.turnOwner = record.GetTeammate()!.userId;
        Remove(record.GetTeammate()!, lr: 2);
    }

    [Preview("team-away", After = 3)]
    static Node Away() => Play(GameType.blackAndWhite, static game =>
    {
        // The data is filled by hand here, so it has to be in place before Raise calls the
        // listeners.
        game.Events.GameTimer.data.away = [game.Join.players[1].userId, game.Join.players[2].userId];
        game.Events.GameTimer.onReceived.Raise();
    });

    [Preview("team-quit", After = 3)]
    static Node Quit() => Play(GameType.blackAndWhite, static game => game.ShowQuitGameScreen());

    [Preview("team-card", After = 3)]
    static Node Card() => Play(GameType.blackAndWhite, static game => game.pHudHandler.OnClickProfilePic(2));

    [Preview("team-write", After = 3)]
    static Node Write() => Play(GameType.blackAndWhite, static game =>
    {
        // This changes the profile held by GameManager, not just this match, and does so before
        // the chat button is clicked.
        GameManager.Instance.dataManager.PlayerProfileData.loginType = LoginType.Google;
        Say(game, "Leela", "Leave the queen to me", EventChatMsg.SourceType.CUSTOM_CHAT);
        Say(game, "Mira", "She is all yours", EventChatMsg.SourceType.CUSTOM_CHAT);
        game.pHudHandler.OnClickBtnCustomChat();
    });

    [Preview("team-gifts", After = 3.4f)]
    static Node Gifts() => Play(GameType.blackAndWhite, static game =>
    {
        SocketGift.Show(game, new() { index = 5, userId = "Mira", sendAll = true });
        game.pPlayersController[1].GiftButton.OnClick();
    });

    [Preview("team-lines", After = 3)]
    static Node Lines() => Play(GameType.blackAndWhite, static game => game.pHudHandler.OnClickBtnChat());

    /// <summary>
    /// 5.4 + 1.3 = 6.7 seconds, well before the votes that other previews cast at 10.
    /// </summary>
    [Preview("team-result-pot", After = ResultShown + 1.3f)]
    static Node PayingOut() => End(true);

    [Preview("team-result", After = Offered + 2)]
    static Node Won() => End(true, change: static record => record.GetUser()!.chestBox = new() { chestType = 1 }, then: Agree);

    /// <summary>
    /// Runs ten seconds in, so the vote and the message are two seconds old at After = 12.
    /// </summary>
    static void Agree(TeamUpGame game)
    {
        Cast(game, "Leela", Vote.Accept);
        Say(game, "Kabir", "Well played!", EventChatMsg.SourceType.RESULT_SCREEN);
    }

    [Preview("team-result-lost", After = Offered + 2)]
    static Node Lost() => End(false, Reason.QueenNotTaken, GameType.freeStyle, then: static game => Cast(game, "Mira", Vote.Accept));

    [Preview("team-result-draw", After = Offered + 1)]
    static Node Draw() => End(null, Reason.EqualPoints, GameType.freeStyle);

    [Preview("team-result-alone", After = Offered + 1)]
    static Node Alone() => End(true, Reason.OpponentLeft, change: static record =>
    {
        record.GetUser()!.chestBox = new() { chestType = -1, chestSlotFull = true };
        // The player with placementId 1 is gone by missed turns and the others by leaving, so one
        // screen shows both.
        foreach (var other in record.players.Where(static player => !player.IsUser)) Remove(other, lr: other.placementId == 1 ? 1 : 2);
    });

    /// <summary>
    /// A JoinGame with a new _id arrives while the result is up, with four seconds left to act on
    /// it.
    /// </summary>
    [Preview("team-rematch", After = Offered + 4)]
    static Node Rematch() => End(true, then: static game => MadeUpMatch.Tell(game.Events.JoinGame, new { _id = "made-up again" }));

    /// <summary>
    /// hasWon is true for a win, false for a loss and null for a draw.
    /// </summary>
    static Node End(bool? hasWon, Reason reason = default, string gameType = GameType.blackAndWhite,
        Action<EventGameSync.Data>? change = null, Action<TeamUpGame>? then = null) => Play(gameType, game =>
    {
        MadeUpMatch.End(game, hasWon, reason, record =>
        {
            // Only these two reasons play the board out; QueenNotTaken and OpponentLeft skip it.
            // change comes afterwards, so it has the last word on the record.
            if (reason is Reason.Default or Reason.EqualPoints) MadeUpMatch.PlayOut(game, record, hasWon);
            change?.Invoke(record);
        });
        game.After(Offered - 2, () => then?.Invoke(game));
    });
}
