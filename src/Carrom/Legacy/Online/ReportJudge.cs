using System.Numerics;

namespace Strivane.Carrom.Legacy;

/// <summary>
/// The referee of one turn of an older match online. It plays nothing: it takes the board as it is reported. Seat 0 has white.
/// </summary>
public sealed class ReportJudge
{
    readonly GameRules<PlainPuck> rules = new();
    readonly Queue<Vector3> spots = [];
    readonly List<int> returned = [];

    public ReportJudge(StoredMatch board)
    {
        Board = board;
        foreach (var entry in board.Pucks) rules.Lay(PlainPuck.Of(entry));
        foreach (var (seat, record) in board.Seats.Index()) rules.CoinsOf(seat).AddRange(record.Coins.Select(Puck));
        rules.SetDelegatePopCoinOnFoul(Return);
    }

    /// <summary>The match as it stands.</summary>
    public StoredMatch Board { get; private set; }

    public GameOutcomes Outcome { get; private set; }

    /// <summary>The ids of the pucks that have come back.</summary>
    public IReadOnlyList<int> Returned => returned;

    bool AwaitsCover => rules._Queen is { _IsCoinActive: 0 } && !rules.IsQueenTakenByPlayer();

    /// <summary>Judges a report that has no <see cref="BoardReport.Fault"/>.</summary>
    public void Judge(BoardReport report)
    {
        var shooter = Board.Turn;
        var before = AwaitsCover ? GameOutcomes.QUEEN : GameOutcomes.None;
        foreach (var entry in report.gameData)
        {
            var puck = Puck(entry.id);
            puck._IsCoinActive = entry.isActive == 0 ? 0 : 1;
            puck.position = entry.isActive == 0 ? BoardFrame.Parking : BoardFrame.At(entry.x, entry.z);
        }
        foreach (var spot in report.fp.Chunk(2).Where(static spot => spot.Length == 2))
            spots.Enqueue(BoardFrame.At(spot[0], spot[1]));
        var output = rules.ValidateRules(new()
        {
            curTurn = shooter,
            prevOutcome = before,
            isFreestyle = !Board.Settings.isBlackWhite,
            isFoul = report.events.Contains(BoardReport.Striker),
            isQueenPotted = report.events.Contains(rules.queenCoinID),
            listPottedObjects = [.. report.events.Select(id => id == BoardReport.Striker ? new PlainPuck(id, Tags.Striker) : Puck(id))],
        });
        Outcome = output.EndsMatch ? GameOutcomes.FINISHED : output.curOutcome;
        Close(output.PassesTurn ? 1 - shooter : shooter, output.EndsMatch ? ResultOf(output, shooter) : null);
    }

    /// <summary>The shooter's time has run out. With the last miss that is allowed he has lost.</summary>
    public void Miss()
    {
        var shooter = Board.Turn;
        Judge(BoardReport.Pass(Board.Pucks));
        var missed = Board.Seats[shooter].Missed + 1;
        var isOut = missed >= Board.Settings.missedTurnsAllowed;
        Board.Seats[shooter] = Board.Seats[shooter] with { Missed = missed, Gone = isOut ? GameOverReason.TimeOut : null };
        if (isOut)
        {
            Board = Board with { Result = new(1 - shooter, GameOverReason.TimeOut, Tallies()) };
            Outcome = GameOutcomes.FINISHED;
        }
    }

    PlainPuck Puck(int id) => rules.listTotalCoins.First(puck => puck._CoinId == id);

    int[] Ids(int seat) => [.. rules.CoinsOf(seat).Select(static puck => puck._CoinId)];

    Tally[] Tallies() => [TallyOf(0), TallyOf(1)];

    Tally TallyOf(int seat) =>
        Board.Pucks.IntersectBy(Ids(seat), static puck => puck.id).Aggregate(new Tally(), static (sum, puck) => sum.With(puck.tag, 1));

    // The shooter names the spots where pucks come back. If he has named too few, or one that is taken, another is found.
    void Return(PlainPuck puck, bool isPenalty)
    {
        var isFree = spots.TryDequeue(out var spot)
            && rules.listTotalCoins.All(other => Vector3.Distance(other.position, spot) >= 2 * BoardFrame.PuckRadius);
        puck.position = isFree ? spot : CoinPositionUtility.GetEmptyCoinPos(rules.listTotalCoins, 1)[0];
        puck._IsCoinActive = 1;
        returned.Add(puck._CoinId);
    }

    MatchResult ResultOf(RulesOutput output, int shooter) => output.curOutcome == GameOutcomes.OPPONENT_WIN
        ? new(1 - shooter, GameOverReason.QueenNotCaptured, Tallies())
        : PlayedOut(Tallies(), Board.Settings.isBlackWhite, shooter);

    /// <summary>The higher score wins, or in black and white more pucks, and of equal counts the last shooter.</summary>
    public static MatchResult PlayedOut(Tally[] tallies, bool isBlackWhite, int shooter)
    {
        if (!isBlackWhite)
        {
            var lead = tallies[0].Score - tallies[1].Score;
            return new(lead == 0 ? null : LeaderBy(lead), GameOverReason.Points, tallies);
        }
        var more = tallies[0].Plain - tallies[1].Plain;
        var winner = more == 0 ? shooter : LeaderBy(more);
        return new(winner, winner == shooter ? GameOverReason.PucksGone : GameOverReason.OpponentsLastPuck, tallies);
    }

    static int LeaderBy(int lead) => lead > 0 ? 0 : 1;

    // Credits and cover are kept as the newer judge keeps them: the computer chooses its shots by that one.
    void Close(int next, MatchResult? result) => Board = Board with
    {
        Pucks = Array.ConvertAll(Board.Pucks, entry => Entry(entry.type, Puck(entry.id))),
        Turn = next,
        TurnNo = Board.TurnNo + 1,
        Seats = [.. Board.Seats.Select((record, seat) => record with { Coins = Ids(seat) })],
        Credits = [.. Board.Seats.Select((_, seat) => AwaitsCover && seat == next ? [.. Ids(seat), rules.queenCoinID] : Ids(seat))],
        IsQueenCovered = rules.IsQueenTakenByPlayer(),
        Result = result,
    };

    static GameResourcesData Entry(string type, PlainPuck puck) =>
        new() { type = type, id = puck._CoinId, x = puck.position.X, z = puck.position.Z, isActive = puck._IsCoinActive };
}
