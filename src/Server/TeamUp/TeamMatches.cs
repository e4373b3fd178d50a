namespace Strivane.Server;

/// <summary>The matches of four, on the game's second line: who hears what there, and in which words.</summary>
sealed class TeamMatches(GameServer server) : Matches(server)
{
    const int EmojiType = 1, LineType = 2;
    const string OutOfTurns = "PLAYER_TURN_EXHAUSTED";

    protected internal override LineKind Kind => LineKind.TeamUp;

    protected override Envelope GiftEnvelope => Envelope.Bare;

    protected override double RematchLoadingTime => 6;

    /// <summary>This line takes longer to come back.</summary>
    protected override double ReturnsWithin => 8;

    public override void Open()
    {
        base.Open();
        On("exitGame", (player, form) => Exit(player, form.Text("gameId")));
        On("leaveLobbyServer", LeaveAll);
        On("inGameChatV2", Talk).In(Envelope.Bare);
    }

    public override void Say(OnlineMatch match, int seat, string line, ChatSource source) => Relay(match, seat, LineType, line, 0, source);

    public override void ShowEmoji(OnlineMatch match, int seat, int emoji) => Relay(match, seat, EmojiType, "", emoji, ChatSource.InGame);

    protected internal override void Connected(Player player, PlayerLine line)
    {
        base.Connected(player, line);
        RemindOfMatch(player);
    }

    protected internal override void Disconnected(Player player, PlayerLine line)
    {
        base.Disconnected(player, line);
        RemindOfMatch(player);
    }

    protected override void TellGone(OnlineMatch match, int seat, bool hasTurnEnded)
    {
        var status = match.Board.Seats[seat].Gone == GameOverReason.TimeOut ? OutOfTurns : Status.Exit;
        PushAll(match, "exitGame", new { userId = match.Entrants[seat].Id, status });
        if (hasTurnEnded) PushAll(match, "gameSync", Records(match).Turn());
    }

    // A voter has his acknowledgement: told twice, his game would lengthen its countdown twice.
    protected override void TellVote(OnlineMatch match, int seat, Vote vote) =>
        PushAll(match, "playAgainV1", VoteRecord(match, seat, vote), but: vote == Vote.Unable ? null : seat);

    protected override object? Receipt(OnlineMatch match, int seat, Vote vote) => Envelope.Long.Wrap(VoteRecord(match, seat, vote));

    // A game whose second line comes or goes may be in the menu, or on its way there: only this word leads it back.
    void RemindOfMatch(Player player)
    {
        if (RunningOf(player) != null) Server.Get<TeamLobbies>().TellSeat(player);
    }

    /// <summary>The game closes its line for good: that gives up ticket, room, seat and rematch.</summary>
    object LeaveAll(Player player, Form form)
    {
        Server.Get<TeamSearch>().End(player.Id);
        Server.Get<TeamRooms>().Leave(player);
        return Exit(player, player.LastGame.Id);
    }

    // The event names no match, and whatever has a text is a line.
    object? Talk(Player player, Form form)
    {
        var match = Look(player.LastGame.Id) ?? throw new Refused("no such match");
        if (!form.Has("msg") || form.Text("msg") == "") return Emote(player, match, form.Int("index"));
        Chat(player, match, form);
        return null;
    }

    // A sender sees his own words only by this echo.
    void Relay(OnlineMatch match, int seat, int type, string msg, int index, ChatSource source)
    {
        var player = Store.Glance<Player>(match.Entrants[seat].Id);
        if (player == null) return;
        PushAll(match, "inGameChatV2", new
        {
            type,
            sender = player.Id,
            game_id = match.Id,
            msg,
            s_name = player.Name,
            s_profile = player.Picture,
            index,
            src = (int)source,
            loginType = (int)player.LoginType,
        }, envelope: Envelope.Bare);
    }
}
