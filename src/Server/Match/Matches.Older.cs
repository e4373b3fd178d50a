using Strivane.Carrom.Legacy;

namespace Strivane.Server;

// The turns of the older match: the shooter's game plays the shot, the referee takes its board, and the other game replays its paths.
abstract partial class Matches
{
    /// <summary>Seconds from a release to its report, at most.</summary>
    const double LongestShot = 10;

    /// <summary>Seconds before a game begins a replay, and for the striker's way to its baseline.</summary>
    const double ReplayDelay = 1, StrikersWay = 0.8;

    /// <summary>Paths pass unopened, so a person's shot is taken to last as long as most do.</summary>
    const double UsualShot = 3;

    /// <summary>The length of the older aim at full power.</summary>
    const float FullAim = 3.9f;

    PhysicsContainer OlderPhysics => field ??= ChallengeLevelPhysics.BuiltIn().physicsContainer[0];

    // Nothing announces a shot but its last aim, and it is told only when all rests: after any drawn aim, one may be rolling.
    void TakeAim(OnlineMatch match, Vec2 spot, float yaw, float power)
    {
        var rests = Now.AddSeconds(LongestShot);
        if (power > 0 && rests > ClockOf(match)?.AddSeconds(Grace)) Take(match).RestsAt = rests;
        PassOnAim(match, spot, yaw, power);
    }

    void PassOnAim(OnlineMatch match, Vec2 spot, float yaw, float power) =>
        PushAll(match, "updatePosition", new { spot.x, spot.y, angle = (int)MathF.Round(BoardFrame.Wrapped(yaw)), power }, but: match.Shooter);

    void PassOnAim(OnlineMatch match, Stance stance) =>
        PassOnAim(match, stance.Spot, stance.Aim.Angle + 90, stance.Aim.Length / BoardMeasures.FullPull * FullAim);

    void TakeReport(OnlineMatch match, Form form)
    {
        var report = new BoardReport(
            form.Read<int[]>("events"), form.Read<GameResourcesData[]>("gameData"), form.Read<float[]>("fp"), form.Text("strikerPos", "", int.MaxValue));
        if (report.Fault(match.Board.Pucks) is { } fault) throw new Refused($"the report is refused: {fault}");
        Judge(match, report, match.People().Count() > 1 ? UsualShot : null);
    }

    /// <summary>A house player's shot was chosen on the newer board, and is played on rigid bodies.</summary>
    void ShootOlder(OnlineMatch match, Shot shot)
    {
        var power = Math.Min(1, shot.Velocity.magnitude / match.Entrants[shot.Shooter].Striker.TopSpeed());
        var report = BoardReport.Play(OlderPhysics, match.Board.Pucks, shot.Spot, shot.Velocity, power, out var seconds);
        Judge(match, report, seconds);
    }

    /// <param name="replay">Seconds for which a game replays it; null if none does.</param>
    void Judge(OnlineMatch match, BoardReport report, double? replay)
    {
        var judge = new ReportJudge(match.Board);
        var shooter = match.Shooter;
        judge.Judge(report);
        // A person who shoots again needn't wait for the other's screen: that catches up while he aims.
        var isAwaited = judge.Board.Turn != shooter || match.Entrants[shooter].House != null;
        CloseOlder(match, judge, report, isAwaited ? ReplayDelay + replay ?? 0 : 0);
    }

    void MissOlder(OnlineMatch match)
    {
        if (match.RestsAt > Now)
        {
            Plan(match, match.RestsAt, MissOlder);
            return;
        }
        var judge = new ReportJudge(match.Board);
        judge.Miss();
        CloseOlder(match, judge, null, 0);
    }

    void CloseOlder(OnlineMatch match, ReportJudge judge, BoardReport? report, double pause)
    {
        match = Take(match);
        var shooter = match.Shooter;
        var board = judge.Board;
        match.Run = board.Turn == shooter ? match.Run + Math.Max(0, board.Seats[shooter].Coins.Length - match.Board.Seats[shooter].Coins.Length) : 0;
        match.Board = board;
        match.Shooter = board.Result == null ? board.Turn : shooter;
        match.Outcome = (TurnOutcome)judge.Outcome;
        if (board.Result is { } result) Finish(match, result);
        PushAll(match, "gameSync", Records(match).Reported(shooter, report, judge.Returned));
        if (!match.IsRunning) return;
        PlanTurn(match, Now.AddSeconds(pause + StrikersWay));
        After(pause, () =>
        {
            if (Look(match.Id) is { IsRunning: true } found) House.Remark(this, found, new(shooter, shooter, (TurnOutcome)judge.Outcome));
        });
    }
}
