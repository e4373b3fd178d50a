/*
 * Builds the settings, look, turns and result of an online match from the join record, which says
 * who sits where, and the turn record, which says how play stands. User ids become seats through
 * the join record, so both records must belong to the same match. OnlineScene.LayTable calls in
 * only after checking that the user has a seat. Nothing is kept here, but Look writes puck ids
 * into the join record's players in black and white.
 */
using static Strivane.Game.EventGameSync;

namespace Strivane.Game;

/// <summary>Turns the server's records, which know players, into what the board knows: seats.</summary>
static class OnlineMatchMaker
{
    /// <summary>
    /// The first seat's colour settles the toss: head for white, otherwise an empty string.
    /// </summary>
    public static MatchSettings Settings(EventJoinGame.Data join) => new()
    {
        scene = SceneState.OMP,
        gameType = join.IsGameType(EventJoinGame.GameType.BLACK_WHITE) ? MatchSettings.BlackWhite : MatchSettings.FreeStyle,
        toss = join.players[0].IsWhite() ? Constant.strHead : "",
        numberOfPlayers = join.GetPlayersCount(),
        winPoints = join.winPoints,
        coinFormationInfo = [.. join.gameData.Where(static piece => piece.typeTag <= CarromItemTag.Q)],
    };

    /// <summary>Everybody plays with the own striker and trail; in black and white each side with its pucks.</summary>
    public static BoardLook Look(EventJoinGame.Data join)
    {
        var look = new BoardLook
        {
            Strikers = [.. join.players.Select(static player => player.GetStrikerMaterial())],
            Trails = [.. join.players.Select(static player => player.trail)],
        };
        return join.IsGameType(EventJoinGame.GameType.BLACK_WHITE) ? SetCoinsMaterials(join, look) : look;
    }

    /// <summary>
    /// Coins follow the join record's order of players; whoever the turn record lacks gets an empty
    /// list, so each seat has an entry.
    /// </summary>
    public static TurnRecord Turn(EventJoinGame.Data join, Data record)
    {
        var shooter = join.GetCurrentTurnId(record.cTurn);
        var winner = record.players.Find(static player => player.GetStatus() == EventJoinGame.PlayerInfo.Status.WON);
        // In a teammate's turn, cTurn names the shooter and turnOwner the seat whose turn it is;
        // otherwise both are one.
        var seat = record.IsPlayingTeammateTurn() ? join.GetCurrentTurnId(record.turnOwner!) : shooter;
        return new(record.turnNo, seat, shooter, record.gameData)
        {
            Coins = [.. join.players.Select(player => record.GetPlayer(player.userId)?.coins ?? [])],
            Outcome = (TurnOutcome)record.outcome,
            Events = record.events,
            // The match knows the shooter from the turn that it shows, so none is named here.
            Shot = record.shot is { shotPlayed: 1 } shot ? new(-1, new(shot.x, shot.y), new(shot.vx, shot.vy)) : null,
            End = record.pGameStatus == GameStatus.FINISHED ? Reason(join, record) : null,
            Winner = winner == null ? null : Seats.SideOf(join.GetCurrentTurnId(winner.userId)),
        };
    }

    /// <summary>The result as a last record has it. The match's own may come later, for its board may still be a shot behind.</summary>
    public static MatchResult Result(EventJoinGame.Data join, Data record)
    {
        var turn = Turn(join, record);
        var tallies = new Tally[2];
        foreach (var (seat, coins) in turn.Coins.Index())
            foreach (var puck in join.gameData.Where(puck => coins.Contains(puck.id)))
                tallies[Seats.SideOf(seat)] = tallies[Seats.SideOf(seat)].With(puck.typeTag, 1);
        // The turn's End is null unless the record is finished, so the reason is read directly.
        return new(turn.Winner, Reason(join, record), tallies);
    }

    static BoardLook SetCoinsMaterials(EventJoinGame.Data join, BoardLook look)
    {
        var user = join.GetUser()!;
        var count = join.GetAvailablePuckTypeCounts();
        var rival = join.players[(user.turnId + 1) % join.players.Count];
        // The unsigned cast makes a negative id huge, so one comparison rejects both ends of the
        // range.
        var own = (uint)user.puck < count ? user.puck : 0;
        var other = (uint)rival.puck < count ? rival.puck : 1;
        // The sides must differ: if both have 1, the rival gets 0; if both have 3, it gets 1.
        if (own == other) other = own == 1 ? 0 : 1;
        foreach (var player in join.players) player.updatedPuckId = Seats.SideOf(player.placementId) == 0 ? own : other;
        var white = user.IsWhite() ? user : rival;
        var black = user.IsWhite() ? rival : user;
        return look with { White = white.GetPuckTexture(), Black = black.GetPuckTexture() };
    }

    /// <summary>
    /// A reason not listed counts as the mode's ordinary end.
    /// </summary>
    static GameOverReason Reason(EventJoinGame.Data join, Data record) => record.pGameOverReasonType switch
    {
        GameOverReasonType.TurnExausted => GameOverReason.TimeOut,
        GameOverReasonType.OpponentLeft => GameOverReason.Left,
        GameOverReasonType.QueenNotTaken => GameOverReason.QueenNotCaptured,
        GameOverReasonType.OpponentCoinPotted => GameOverReason.OpponentsLastPuck,
        _ => join.IsGameType(EventJoinGame.GameType.BLACK_WHITE) ? GameOverReason.PucksGone : GameOverReason.Points,
    };
}
