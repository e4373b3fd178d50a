using Strivane.Carrom.Legacy;

namespace Strivane.Server;

/// <summary>A match in the records of the wire. Games merge them into what they have, so each is whole.</summary>
sealed class MatchRecords(Store store, OnlineMatch match)
{
    /// <summary>Seconds without a line after which a player's table is told that he is away.</summary>
    const double AwayAfter = 3;

    static readonly object nowhere = new { x = 0, z = 0 };

    StoredMatch Board => match.Board;

    /// <summary>What a game begins with, or resumes by: the table and its present turn.</summary>
    public Dictionary<string, object?> Join()
    {
        var terms = match.Terms;
        return new(Turn(withLastTurn: false))
        {
            ["gameType"] = terms.GameType,
            ["lobbyId"] = terms.LobbyId,
            ["lobbyChips"] = terms.Fee,
            ["isVipLobby"] = terms.IsVip ? "1" : "0",
            ["roomMode"] = terms.RoomMode,
            ["roomCode"] = terms.RoomCode,
            ["ownerId"] = terms.OwnerId,
            ["waitTime"] = MatchRules.Table.WaitTime(match, match.Shooter),
            ["winPoints"] = Board.Settings.GetWinPoints(),
            ["s"] = nowhere,
        };
    }

    /// <param name="withLastTurn">
    /// False for a game that is in this turn already. Told of the last one again, it would lay that over its shot in play.
    /// </param>
    public Dictionary<string, object?> Turn(bool withLastTurn = true)
    {
        Dictionary<string, object?> record = new()
        {
            ["_id"] = match.Id,
            ["status"] = match.IsRunning ? Status.Running : Status.Finished,
            ["turnNo"] = match.TurnNo,
            ["cTurn"] = match.Entrants[match.Shooter].Id,
            ["turnOwner"] = match.Entrants[Board.Turn].Id,
            ["outcome"] = (int)match.Outcome,
            ["reason"] = ReasonOf(Board.Result?.Reason),
            ["players"] = match.Entrants.Select(PlayerAt).ToArray(),
            ["gameData"] = Pucks(static _ => ""),
            ["pyValues"] = Board.Settings.physics,
        };
        if (match.Terms.IsOlder)
        {
            record["playedBy"] = "";
            record["strikerPos"] = "";
            record["fId"] = Array.Empty<int>();
            record["waitTime"] = MatchRules.Table.WaitTime(match, match.Shooter);
        }
        if (!withLastTurn || match.Terms.IsOlder) return record;
        record["events"] = match.Events;
        record["fp"] = Array.Empty<float>();
        record["shot"] = match.LastShot is { } shot ? Position(shot) : Position(default, Vec2.zero);
        return record;
    }

    /// <summary>
    /// A turn of the older match that has just been judged, with the paths of its shot; one that was missed has no report.
    /// </summary>
    public Dictionary<string, object?> Reported(int shooter, BoardReport? report, IEnumerable<int> returned) => new(Turn())
    {
        ["playedBy"] = report == null ? "" : match.Entrants[shooter].Id,
        ["strikerPos"] = report?.strikerPos ?? "",
        ["gameData"] = Pucks(id => report?.gameData.First(puck => puck.id == id).listPos),
        ["fId"] = returned.ToArray(),
    };

    /// <summary>All that is told of a match which doesn't exist, or is somebody else's.</summary>
    public static object Unknown(string id) => new { _id = id, status = Status.Destroyed };

    public object Clock(DateTime ends, DateTime now) => new
    {
        t = (int)Math.Round(Math.Max(0, (ends - now).TotalMilliseconds)),
        cTurn = match.Entrants[match.Shooter].Id,
        turnNo = match.TurnNo,
        waitTime = MatchRules.Table.WaitTime(match, match.Shooter),
        endTurnTime = ends,
        away = match.Entrants.Where((entrant, seat) => IsAway(entrant, seat, now)).Select(static entrant => entrant.Id).ToArray(),
    };

    public object Position(Shot shot) => Position(Stance.Of(shot, match.Entrants[shot.Shooter].Striker.TopSpeed()), shot.Velocity);

    /// <summary>An aim, or with a velocity the shot.</summary>
    public object Position(Stance stance, Vec2 velocity) => new
    {
        gameId = match.Id,
        stance.Spot.x,
        stance.Spot.y,
        angle = stance.Aim.Angle,
        aimLength = stance.Aim.Length,
        vx = velocity.x,
        vy = velocity.y,
        shotPlayed = velocity == Vec2.zero ? 0 : 1,
    };

    /// <summary>A player as others see him before there is a match.</summary>
    public static Dictionary<string, object?> Guest(Player player) =>
        new(Profile.Stats(player)) { ["userId"] = player.Id, ["name"] = player.Name };

    bool IsAway(Entrant entrant, int seat, DateTime now) =>
        Board.Seats[seat].Gone == null && entrant.CutAt?.AddSeconds(AwayAfter) <= now;

    object Pucks(Func<int, string?> pathOf) =>
        Array.ConvertAll(Board.Pucks, puck => new { puck.type, puck.id, puck.x, puck.z, puck.isActive, listPos = pathOf(puck.id) ?? "" });

    // At a table of four the number 1 would mean a draw. So of a team that is gone it is said that it left, even if it ran out of time.
    int ReasonOf(GameOverReason? reason) => reason switch
    {
        GameOverReason.TimeOut => match.Terms.Seats > 2 ? 2 : 1,
        GameOverReason.Left => 2,
        GameOverReason.QueenNotCaptured => 3,
        GameOverReason.OpponentsLastPuck when !match.Terms.IsOlder => 4,
        _ => 0,
    };

    Dictionary<string, object?> PlayerAt(Entrant entrant, int seat)
    {
        var player = store.Glance<Player>(entrant.Id) ?? new();
        return new(Guest(player))
        {
            ["userId"] = entrant.Id,
            ["status"] = match.Terms.IsOlder && Board.Seats[seat].Gone == GameOverReason.TimeOut ? "AUTOEXIT" : entrant.Status,
            ["isWhite"] = Board.Settings.GetPlayerCoinTypeOnIndex(seat) == CarromItemTag.W ? 1 : 0,
            ["coins"] = Board.Seats[seat].Coins,
            ["missed"] = Board.Seats[seat].Missed,
            ["lr"] = Board.Seats[seat].Gone switch { null => 0, GameOverReason.TimeOut => 1, _ => 2 },
            ["tmpCoins"] = player.Coins,
            ["winAmt"] = match.Terms.Prize,
            ["cXp"] = entrant.Xp,
            ["achievements"] = 0,
            ["trail"] = player.Trail,
            ["striker"] = entrant.Striker.striker,
            ["strikerLevel"] = entrant.Striker.strikerLevel,
            ["strikerData"] = entrant.Striker,
            ["chestBox"] = entrant.Chest,
            ["s"] = nowhere,
        };
    }
}
