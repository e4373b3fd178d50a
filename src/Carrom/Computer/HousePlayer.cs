namespace Strivane.Carrom;

/// <summary>The computer as a player among others: it hands its shots to the judge, and has no faster striker than its seat's.</summary>
public sealed class HousePlayer
{
    readonly MatchJudge judge;
    readonly int seat;

    // One for each baseline of its side: it may have to play for its mate.
    readonly Dictionary<int, AI> ais;

    public HousePlayer(MatchJudge judge, int seat, AiLevel level, StreakPocketData streak, RandomSource random)
    {
        this.judge = judge;
        this.seat = seat;
        ais = new[] { seat, Seats.MateOf(seat, judge.Settings.numberOfPlayers) }.Distinct()
            .ToDictionary(at => at, at => new AI(judge.Engine, judge.Rules, at, level, streak, new() { enable_adaptive_ai = 0 }, random));
        judge.Judged += OnJudged;
    }

    /// <summary>For one that takes its seat in the middle of a run: so many pucks have been pocketed since the turn came to it.</summary>
    public void Recall(int pocketed)
    {
        for (; pocketed > 0; pocketed--)
            ais[judge.Turn].IncrementStreak();
    }

    /// <summary>Its shot; none if another has the turn, or if there is nothing to play or nowhere to stand.</summary>
    public Shot? Choose()
    {
        if (judge.Result is not null || judge.Shooter != seat || ais[judge.Turn].GetShot() is not { } shot)
            return null;
        var excess = shot.velocity.magnitude / judge.GetPower(seat);
        return new(seat, shot.pos, excess > 1 ? shot.velocity * (1 / excess) : shot.velocity);
    }

    void OnJudged(Verdict verdict)
    {
        if (verdict.Shooter != seat) return;
        if (judge.Turn == verdict.Seat) ais[verdict.Seat].CountStreak(verdict);
        else ais[verdict.Seat].ResetStreak();
    }
}
