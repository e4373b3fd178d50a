namespace Strivane.Server;

// A turn: its clock, what its players ask for, and the record that ends it. How it is played is its referee's matter.
abstract partial class Matches
{
    /// <summary>How the log begins when a game has come to another board than the referee.</summary>
    public const string BoardsDiffer = "Boards differ";

    /// <summary>Seconds that a shot, or the report of its end, may be late.</summary>
    const double Grace = 3;

    /// <summary>Passes the shooter's stance on to the watchers.</summary>
    public void Aim(OnlineMatch match, Stance stance) => RefereeOf(match.Terms).Aim(match, stance);

    /// <summary>Plays the turn's shot.</summary>
    public void Shoot(OnlineMatch match, Shot shot) => RefereeOf(match.Terms).Shoot(match, shot);

    /// <summary>Ends a turn in which there is nothing to play; that costs no heart.</summary>
    public void Pass(OnlineMatch match) => RefereeOf(match.Terms).Pass(match);

    /// <summary>
    /// Answers a player's wish to leave. Of a match that is unknown, too, the answer says that he has left it:
    /// the game forgets it only then.
    /// </summary>
    protected object Exit(Player player, string id)
    {
        if (Find(player, id) is { } match) Leave(match, match.SeatOf(player.Id));
        return new Reply { Flag = "" };
    }

    /// <summary>A player gives up his seat. A shot that rolls still counts, and may decide the match first.</summary>
    protected void Leave(OnlineMatch match, int seat)
    {
        match = Take(match);
        if (match.Rolling != null) Conclude(match);
        if (!match.IsRunning) Cast(match, seat, Vote.Decline);
        if (!match.IsRunning || match.Board.Seats[seat].Gone != null) return;
        var judge = MatchJudge.Restore(match.Board);
        if (judge.Leave(seat) is { } verdict) Close(match, judge, verdict, gone: seat);
        else
        {
            match.Board = judge.Store();
            Release(match, seat);
            TellGone(match, seat, hasTurnEnded: false);
        }
    }

    void UpdatePosition(Player player, Form form)
    {
        var (match, seat) = Own(player, form, "gameId");
        if (seat != match.Shooter || ClockOf(match) == null) throw new Refused("not your turn");
        RefereeOf(match.Terms).HearAim(match, new(Coordinate("x"), Coordinate("y")), form);

        float Coordinate(string name) => form.Float(name, min: -BoardMeasures.InnerSide / 2, max: BoardMeasures.InnerSide / 2);
    }

    void Report(Player player, Form form)
    {
        var (match, seat) = Own(player, form, "_id");
        if (!match.IsRunning || seat != match.Shooter || form.Int("turnNo") != match.TurnNo) throw new Refused("not your turn");
        RefereeOf(match.Terms).HearReport(match, form);
    }

    void PlanTurn(OnlineMatch match, DateTime moment) => Plan(match, moment, StartClock);

    void StartClock(OnlineMatch match)
    {
        // Its verdict was lost.
        if (match.Rolling != null)
        {
            Conclude(match);
            return;
        }
        var judge = MatchJudge.Restore(match.Board);
        if (judge.IsBlocked)
        {
            Pass(match);
            return;
        }
        RefereeOf(match.Terms).Announce(match);
        Tick(match, Now.AddMilliseconds(MatchRules.Table.WaitTime(match, match.Shooter)));
        if (match.Entrants[match.Shooter].House != null) House.Play(this, match, judge);
    }

    /// <summary>
    /// A shot that the disk has refused costs nobody his time. The shooter's line is closed: his game comes back, and brings it again.
    /// </summary>
    void BeginAnewIfUnstored(OnlineMatch match)
    {
        var id = match.Id;
        var shooter = match.Entrants[match.Shooter].Id;
        IfUnstored(() =>
        {
            LineOf(shooter)?.Wire.Close();
            if (Look(id) is { IsRunning: true } found) PlanTurn(found, Now);
        });
    }

    // Told every second: a game that has only just opened its board has missed the ones before.
    void Tick(OnlineMatch match, DateTime ends)
    {
        PushAll(match, "gameTimer", Records(match).Clock(ends, Now));
        if (Now.AddSeconds(1) < ends) Plan(match, Now.AddSeconds(1), next => Tick(next, ends), ends);
        else Plan(match, ends.AddSeconds(Grace), RefereeOf(match.Terms).Miss, ends);
    }

    /// <summary>Tells the verdict of the shot that rolled.</summary>
    void Conclude(OnlineMatch match, ReportedPuck[]? reported = null)
    {
        match = Take(match);
        var judge = MatchJudge.Restore(match.Board);
        var shot = match.Rolling!.Value;
        var verdict = judge.Play(shot)!;
        if (reported != null && !IsSameBoard(reported, judge, verdict))
            Log($"{BoardsDiffer} in match {match.Id} after turn {match.TurnNo}, {shot}: the referee's holds.");
        Close(match, judge, verdict, shot);
    }

    /// <summary>Takes the judge's new board, pays if it is the last, tells it, and plans the next turn.</summary>
    void Close(OnlineMatch match, MatchJudge judge, Verdict verdict, Shot? shot = null, int? gone = null)
    {
        var record = TurnRecord.Of(judge, verdict, shot);
        var before = record with { Seat = verdict.Seat, Shooter = verdict.Shooter };
        var hasBanner = Judgement.For(verdict.Shooter, before, record, judge.Settings).HasBanner;
        match.Run = judge.Turn == verdict.Seat ? match.Run + verdict.Earned.Length : 0;
        match.Board = judge.Store();
        match.Shooter = judge.Result == null ? judge.Shooter : verdict.Shooter;
        match.Rolling = null;
        match.Outcome = verdict.Outcome;
        match.Events = [.. record.Events];
        match.LastShot = shot;

        if (judge.Result is { } result) Finish(match, result);
        else if (gone != null) Release(match, gone.Value);
        if (gone != null) TellGone(match, gone.Value, hasTurnEnded: true);
        else PushAll(match, "gameSync", Records(match).Turn());
        if (!match.IsRunning) return;

        // The clock waits for the screens, however early a report has come: for the pieces, a banner and the striker's way.
        var pause = TurnChange.GlideTime + (hasBanner ? TurnChange.BannerDelay : 0);
        PlanTurn(match, (match.RestsAt > Now ? match.RestsAt : Now).AddSeconds(pause));
        House.Remark(this, match, verdict);
    }

    // Where a pocketed puck has come to lie hangs on frame times; those in play are equal to the bit.
    static bool IsSameBoard(ReportedPuck[] reported, MatchJudge judge, Verdict verdict) => judge.Engine.GetPucks()
        .Where(puck => puck.isActive == 1 && verdict.Returned.All(returned => returned.id != puck.id))
        .Select(puck => new ReportedPuck(puck.id, puck.x, puck.z, 1))
        .SequenceEqual(reported.Where(puck => puck.isActive == 1).OrderBy(puck => puck.id));

    internal sealed record ReportedPuck(int id, float x, float z, int isActive);
    internal sealed record ReportedShot(float x, float y, float vx, float vy);
}
