using Strivane.Carrom.Legacy;

namespace Strivane.Server;

// The turns of the older match.
abstract partial class Matches
{
    /// <summary>Takes the board that the shooter's game has come to, and has the other game replay the paths of its shot.</summary>
    sealed class OlderReferee(Matches matches) : Referee(matches)
    {
        /// <summary>Seconds from a release to its report, at most.</summary>
        const double LongestShot = 10;

        /// <summary>Seconds before a game begins a replay, and for the striker's way to its baseline.</summary>
        const double ReplayDelay = 1, StrikersWay = 0.8;

        /// <summary>Seconds that most shots last. A person's is taken for one of them, since its paths pass unopened.</summary>
        const double UsualShot = 3;

        /// <summary>The length of the older aim at full power.</summary>
        const float FullAim = 3.9f;

        /// <summary>White stands at the first baseline, and breaks.</summary>
        public override bool SeatsBreakerFirst => true;

        PhysicsContainer Physics => field ??= ChallengeLevelPhysics.BuiltIn().physicsContainer[0];

        public override void Announce(OnlineMatch match)
        {
            if (match.TurnNo == 1) Matches.PushAll(match, "startGame", new { _id = match.Id });
        }

        public override void Aim(OnlineMatch match, Stance stance) =>
            PassOnAim(match, stance.Spot, stance.Aim.Angle + 90, stance.Aim.Length / BoardMeasures.FullPull * FullAim);

        /// <summary>A house player's shot was chosen on the newer board, and is played on rigid bodies.</summary>
        public override void Shoot(OnlineMatch match, Shot shot)
        {
            var power = Math.Min(1, shot.Velocity.magnitude / match.Entrants[shot.Shooter].Striker.TopSpeed());
            var report = BoardReport.Play(Physics, match.Board.Pucks, shot.Spot, shot.Velocity, power, out var seconds);
            Judge(match, report, seconds);
        }

        public override void Pass(OnlineMatch match) => Judge(match, BoardReport.Pass(match.Board.Pucks), replay: 0);

        public override void Miss(OnlineMatch match)
        {
            if (match.RestsAt > Matches.Now)
            {
                Matches.Plan(match, match.RestsAt, Miss);
                return;
            }
            var judge = new ReportJudge(match.Board);
            judge.Miss();
            Close(match, judge, null, 0);
        }

        // A shot is told only when all its pieces rest, and nothing but the last aim announces it: after any drawn aim one may roll.
        public override void HearAim(OnlineMatch match, Vec2 spot, Form form)
        {
            var yaw = form.Float("angle", 0, -720, 720);
            var power = form.Float("power", 0, 0, 2 * FullAim);
            var rests = Matches.Now.AddSeconds(LongestShot);
            if (power > 0 && rests > Matches.ClockOf(match)?.AddSeconds(Grace)) Matches.Take(match).RestsAt = rests;
            PassOnAim(match, spot, yaw, power);
        }

        public override void HearReport(OnlineMatch match, Form form)
        {
            if (Matches.ClockOf(match) == null && Matches.Now >= match.RestsAt) throw new Refused("no clock runs");
            var pucks = form.Read<GameResourcesData[]>("gameData");
            var strikerPath = form.Text("strikerPos", "", int.MaxValue);
            var report = new BoardReport(form.Read<int[]>("events"), pucks, form.Read<float[]>("fp"), strikerPath);
            if (report.Fault(match.Board.Pucks) is { } fault) throw new Refused($"the report is refused: {fault}");
            Matches.Take(match).Entrants[match.Shooter].HasShot = true;
            Judge(match, report, match.People().Count() > 1 ? UsualShot : null);
        }

        void PassOnAim(OnlineMatch match, Vec2 spot, float yaw, float power)
        {
            var angle = (int)MathF.Round(BoardFrame.Wrapped(yaw));
            Matches.PushAll(match, "updatePosition", new { spot.x, spot.y, angle, power }, but: match.Shooter);
        }

        /// <param name="replay">Seconds for which a game replays it; null if none does.</param>
        void Judge(OnlineMatch match, BoardReport report, double? replay)
        {
            Matches.BeginAnewIfUnstored(match);
            var judge = new ReportJudge(match.Board);
            var shooter = match.Shooter;
            judge.Judge(report);
            // A person who shoots again needn't wait for the other's screen: that catches up while he aims.
            var isAwaited = judge.Board.Turn != shooter || match.Entrants[shooter].House != null;
            Close(match, judge, report, isAwaited ? ReplayDelay + replay ?? 0 : 0);
        }

        void Close(OnlineMatch match, ReportJudge judge, BoardReport? report, double pause)
        {
            match = Matches.Take(match);
            var shooter = match.Shooter;
            var board = judge.Board;
            var earned = Math.Max(0, board.Seats[shooter].Coins.Length - match.Board.Seats[shooter].Coins.Length);
            match.Run = board.Turn == shooter ? match.Run + earned : 0;
            match.Board = board;
            match.RestsAt = default;
            match.Shooter = board.Result == null ? board.Turn : shooter;
            match.Outcome = (TurnOutcome)judge.Outcome;
            if (board.Result is { } result) Matches.Finish(match, result);
            Matches.PushAll(match, "gameSync", Matches.Records(match).Reported(shooter, report, judge.Returned));
            if (!match.IsRunning) return;
            Matches.PlanTurn(match, Matches.Now.AddSeconds(pause + StrikersWay));
            Matches.After(pause, () =>
            {
                var found = Matches.Look(match.Id);
                if (found is { IsRunning: true }) Matches.House.Remark(Matches, found, new(shooter, shooter, (TurnOutcome)judge.Outcome));
            });
        }
    }
}
