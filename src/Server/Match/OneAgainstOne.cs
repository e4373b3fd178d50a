namespace Strivane.Server;

/// <summary>The matches of two, on the game's main line: who hears what there, and in which words.</summary>
sealed class OneAgainstOne(GameServer server) : Matches(server)
{
    public override void Open()
    {
        base.Open();
        On("exitGame", (player, form) => Exit(player, form.Text("_id")));
        On("inGameChat", (player, form) => Chat(player, Own(player, form, "game_id").Match, form));
        On("inGameEmoji", (player, form) => Emote(player, Own(player, form, "game_id").Match, form.Int("msg"))).In(Envelope.Bare);
    }

    // A sender sees his own words only by this echo.
    public override void Say(OnlineMatch match, int seat, string line, ChatSource source)
    {
        var player = Store.Glance<Player>(match.Entrants[seat].Id);
        if (player == null) return;
        PushAll(match, "inGameChat", new
        {
            game_id = match.Id,
            userId = player.Id,
            msg = line,
            src = (int)source,
            s_name = player.Name,
            s_profile = player.Picture,
            loginType = (int)player.LoginType,
        });
    }

    public override void ShowEmoji(OnlineMatch match, int seat, int emoji) =>
        PushAll(match, "inGameEmoji", new { msg = emoji, userId = match.Entrants[seat].Id, recieverId = match.Entrants[1 - seat].Id });

    protected internal override void Connected(Player player, PlayerLine line)
    {
        ReleaseFromLost(player);
        base.Connected(player, line);
        var match = RunningOf(player);
        if (match != null && match.Terms.IsOlder == line.IsOlder) Push(player, "lastGameId", new { lastGameId = match.Id });
    }

    // After "exitGame" the result shows at once; a turn record has the board say first whose time has run out.
    protected override void TellGone(OnlineMatch match, int seat, bool hasTurnEnded) =>
        PushAll(match, match.Board.Seats[seat].Gone == GameOverReason.Left ? "exitGame" : "gameSync", Records(match).Turn());

    protected override void TellVote(OnlineMatch match, int seat, Vote vote) =>
        PushAll(match, "playAgainV1", VoteRecord(match, seat, vote));
}
