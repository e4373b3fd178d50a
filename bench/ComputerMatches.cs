using System.Diagnostics;
using Strivane.Carrom;

namespace Strivane.Bench;

/// <summary>
/// The computer against itself: both game types and sets,
/// every level against the next higher one and against its like; two seats, and four.
/// </summary>
public sealed class ComputerMatches : Benchmark
{
    const int Pairings = 100, Mirrored = 20;
    const float FrameTime = 1 / 60f, Patience = 3600;

    // The levels were tuned on other seeds.
    const ulong FirstSeed = 1_000_000;

    sealed record Match(string GameType, bool IsSmall, int Level, int Other, int Seats, int Index)
    {
        public bool IsOver { get; private set; }
        public bool IsWon { get; private set; }
        public int LostPucks { get; private set; }
        public int Shots { get; private set; }

        // The levels change sides, and the sides take turns to break.
        int Side => Index & 1;

        public Match Play()
        {
            var level = new Seat("", (AiLevel)Level);
            var other = new Seat("", (AiLevel)Other);
            var match = new OfflineMatch(new()
            {
                gameType = GameType,
                toss = (Index & 2) == 0 ? "Head" : "Tail",
                coinFormationInfo = IsSmall ? Formations.SixPuck : Formations.NinePuck,
                Seats = [.. Enumerable.Range(0, Seats).Select(seat => seat % 2 == Side ? level : other)],
                physics = Seats == 4 ? CarromCustomPhyConfig.Standard().WithStiffSideWalls() : CarromCustomPhyConfig.Standard(),
                Random = new(FirstSeed + (ulong)Index),
                streakPocketData = new() { easy = 2, medium = 3, hard = 5, veryHard = 8 },
                adaptive_ai_stats = new() { enable_adaptive_ai = Level == Other ? 1 : 0 },
            });
            match.ShotJudged += (seat, _) => Shots += seat % 2 == Side ? 1 : 0;
            match.TurnBegan += _ => LostPucks += CountLost(match);
            for (var time = 0f; match.Result is null && time < Patience; time += FrameTime)
                match.Update(FrameTime);
            IsOver = match.Result is not null;
            IsWon = match.Result?.Winner == Side;
            return this;
        }

        // Every puck lies on the board or in a tally; only the queen may wait for her cover.
        static int CountLost(OfflineMatch match)
        {
            var onBoard = match.Engine.entityManager.listEntity.Count(body => body is Coin { isActive: true }
                && Math.Max(Math.Abs(body.x), Math.Abs(body.y)) < BoardMeasures.InnerSide / 2);
            var waiting = match.Rules.IsQueenPocketed() ? 1 : 0;
            return match.Engine.totalCoinsLoaded - onBoard - waiting - match.Tallies.Sum(tally => tally.Count);
        }
    }

    public override string Name => "computer-matches";

    public override IEnumerable<(string, double, string)> Run()
    {
        var clock = Stopwatch.StartNew();
        var matches = (from seats in new[] { 2, 4 }
                       from gameType in new[] { MatchSettings.FreeStyle, MatchSettings.BlackWhite }
                       from isSmall in new[] { false, true }
                       from level in Enumerable.Range(1, 5)
                       from other in new[] { level - 1, level }
                       where other > 0
                       from _ in Enumerable.Range(0, other == level ? Mirrored : Pairings)
                       select (gameType, isSmall, level, other, seats))
            .Select((match, index) => new Match(match.gameType, match.isSmall, match.level, match.other, match.seats, index))
            .AsParallel().AsOrdered().Select(match => match.Play()).ToArray();

        yield return (Name, matches.Length, "matches");
        yield return (Name + "-four-seats", matches.Count(match => match.Seats == 4), "matches");
        yield return (Name + "-time", clock.Elapsed.TotalSeconds, "s");
        yield return (Name + "-unended", matches.Count(match => !match.IsOver), "matches");
        yield return (Name + "-lost", matches.Sum(match => Math.Abs(match.LostPucks)), "pucks");
        foreach (var pairing in matches.Where(match => match.Level != match.Other).GroupBy(match => match.Level))
        {
            var kinds = pairing.GroupBy(match => (match.GameType, match.IsSmall, match.Seats));
            var worst = kinds.Min(kind => kind.Count(match => match.IsWon));
            yield return ($"{Name}-level-{pairing.Key}-beats-{pairing.Key - 1}", worst, $"of {Pairings}, at the least");
        }
        var won = matches.Where(match => match is { IsWon: true, IsSmall: false, Seats: 2 } && match.Level == match.Other);
        foreach (var level in won.GroupBy(match => match.Level))
            yield return ($"{Name}-level-{level.Key}-shots", level.Average(match => match.Shots), "shots to win with nine pucks");
    }
}
