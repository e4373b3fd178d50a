namespace Strivane.Server;

// The two kinds of match differ in who plays the shots. All that follows from this for a turn stands in one object for each kind.
abstract partial class Matches
{
    /// <summary>Seconds by which the screens show a house player's shot later than he plays it.</summary>
    const double ScreensLag = 0.02;

    Referee Newer => field ??= new(this);
    Referee Older => field ??= new OlderReferee(this);

    Referee RefereeOf(Terms terms) => terms.IsOlder ? Older : Newer;

    /// <summary>Plays the shots itself, by a <see cref="MatchJudge"/>; the games only show them.</summary>
    class Referee(Matches matches)
    {
        protected Matches Matches => matches;

        /// <summary>Whether the side that breaks must have the first seat.</summary>
        public virtual bool SeatsBreakerFirst => false;

        /// <summary>The clock of a turn is about to start.</summary>
        public virtual void Announce(OnlineMatch match) { }

        public virtual void Aim(OnlineMatch match, Stance stance) =>
            Matches.PushAll(match, "updatePosition", Matches.Records(match).Position(stance, Vec2.zero), but: match.Shooter);

        /// <summary>Plays the shot and passes it on. Its verdict is told when the pieces rest on the screens.</summary>
        public virtual void Shoot(OnlineMatch match, Shot shot)
        {
            var judge = MatchJudge.Restore(match.Board);
            var verdict = judge.Play(shot);
            if (verdict == null) throw new Refused($"the shot is refused: {judge.Check(shot)}");
            match = Matches.Take(match);
            match.Rolling = shot;
            match.Entrants[shot.Shooter].HasShot = true;
            match.RestsAt = Matches.Now.AddSeconds(verdict.Seconds);
            Matches.PushAll(match, "updatePosition", Matches.Records(match).Position(shot), but: shot.Shooter);
            Matches.BeginAnewIfUnstored(match);
            var patience = match.Entrants[shot.Shooter].House == null ? Grace : ScreensLag;
            Matches.Plan(match, match.RestsAt.AddSeconds(patience), late => Matches.Conclude(late));
        }

        public virtual void Pass(OnlineMatch match)
        {
            var judge = MatchJudge.Restore(match.Board);
            Matches.Close(Matches.Take(match), judge, judge.Judge());
        }

        /// <summary>The shooter's time has run out.</summary>
        public virtual void Miss(OnlineMatch match)
        {
            var judge = MatchJudge.Restore(match.Board);
            var verdict = judge.Miss();
            int? gone = judge.SeatRecords[verdict.Shooter].Gone == null ? null : verdict.Shooter;
            Matches.Close(Matches.Take(match), judge, verdict, gone: gone);
        }

        /// <summary>The shooter's game tells of his aim, or of his shot.</summary>
        public virtual void HearAim(OnlineMatch match, Vec2 spot, Form form)
        {
            if (form.Flag("shotPlayed")) Shoot(match, new(match.Shooter, spot, new(form.Float("vx"), form.Float("vy"))));
            else Aim(match, new(spot, new(form.Float("angle", 0, -720, 720), form.Float("aimLength", 0, 0, 2 * BoardMeasures.FullPull))));
        }

        /// <summary>
        /// The shooter's game reports the end of his shot: here it says only that its pieces rest. It brings the shot itself when
        /// that was lost with a line.
        /// </summary>
        public virtual void HearReport(OnlineMatch match, Form form)
        {
            var board = form.Read<ReportedPuck[]>("gameData");
            if (match.Rolling == null)
            {
                if (Matches.ClockOf(match) == null) throw new Refused("no clock runs");
                var shot = form.Read<ReportedShot>("shot");
                Shoot(match, new(match.Shooter, new(shot.x, shot.y), new(shot.vx, shot.vy)));
            }
            Matches.Conclude(match, board);
        }
    }
}
