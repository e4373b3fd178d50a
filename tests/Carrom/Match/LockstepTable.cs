/*
 * Simulates a refereed match on one invented clock, so that a whole match runs without real
 * waiting. Until advances the clock, lets the referee act on its deadlines and then steps each
 * device. Messages both ways go through a device's own queue, with a random delay, and are lost
 * when its line is cut. The referee works out a shot as soon as it hears of it, but ends the turn
 * only on the shooter's report or at the deadline, and Tell then sends the new record to all
 * devices. One random source serves the hands, the delays, the frames and the cuts.
 */
namespace Strivane.Carrom.Tests;

/// <summary>A referee and a device for each seat, joined by lines that are slow and can be cut. The computer plays for everybody.</summary>
sealed class LockstepTable
{
    const float Tick = 0.002f, TurnTime = 15, Grace = 3;

    readonly RandomSource random;
    readonly HousePlayer[] hands;
    TurnRecord told;
    /// <summary>
    /// The turn that follows from a shot already worked out but not yet announced; null while the
    /// referee still waits for a shot.
    /// </summary>
    TurnRecord? judged;
    float now, due = TurnTime + Grace, nextClock;

    public LockstepTable(MatchSettings settings, ulong seed)
    {
        Judge = new(settings);
        random = new(seed);
        // Must be set before the devices are made, since each match starts from this record.
        told = TurnRecord.Of(Judge);
        var streaks = Matches.Settings().streakPocketData;
        var seats = Enumerable.Range(0, settings.numberOfPlayers);
        hands = [.. seats.Select(seat => new HousePlayer(Judge, seat, AiLevel.Hard, streaks, random))];
        Devices = [.. hands.Select((_, seat) => new Device(this, new(settings, seat, told)))];
    }

    public MatchJudge Judge { get; }
    public Device[] Devices { get; }

    /// <summary>How often a line is cut in a minute.</summary>
    public float CutsPerMinute { get; init; }

    public int Reports { get; private set; }

    /// <summary>
    /// The condition is tested before each tick, so one that already holds costs no time. The limit
    /// is 7200 simulated seconds, not real ones.
    /// </summary>
    public void Until(Func<bool> condition)
    {
        for (; !condition(); now += Tick)
        {
            if (now >= 7200)
                Assert.Fail($"The match hangs in turn {told.TurnNo}: {string.Join(", ", Devices.Select(device => device.Match.Phase))}");
            Referee();
            foreach (var device in Devices)
                device.Step();
        }
    }

    /// <summary>
    /// An endless cut keeps the seat off the line, since later cuts only take the greater time.
    /// Without a verdict the turn is unaffected and nobody is told.
    /// </summary>
    public void Leave(int seat)
    {
        Devices[seat].CutUntil = float.PositiveInfinity;
        if (Judge.Leave(seat) is { } verdict) Tell(TurnRecord.Of(Judge, verdict));
    }

    void Referee()
    {
        if (told.End is not null) return;
        // A shot that was judged but never reported still counts at the deadline; only a turn
        // without one is a miss.
        if (now >= due) Tell(judged ?? TurnRecord.Of(Judge, Judge.Miss()));
        else if (judged is null && now >= nextClock)
        {
            var turnNo = told.TurnNo;
            // The grace is held back from the players: a new turn is due in 18 seconds and shows
            // 15. In the last three seconds the value is negative.
            var left = due - Grace - now;
            nextClock = now + 1;
            ToAll(match => match.TakeClock(turnNo, left));
        }
    }

    void Play(Shot shot)
    {
        // Only the first shot of the turn's shooter is taken. A repeat is harmless, and Hear
        // relies on that.
        if (judged is not null || shot.Shooter != told.Shooter) return;
        var verdict = Judge.Play(shot)!;
        judged = TurnRecord.Of(Judge, verdict, shot);
        // The deadline now allows for the roll: a shot of 4 seconds is due in 7.
        due = now + verdict.Seconds + Grace;
        ToAll(match => match.TakeShot(shot.Spot, shot.Velocity), but: shot.Shooter);
    }

    void Hear(ShotReport report)
    {
        if (report.TurnNo != told.TurnNo) return;
        // The report can be the first news of the shot if the line was cut before the shot itself
        // got through. Otherwise this does nothing.
        Play(report.Shot);
        Reports++;
        Assert.Equal(judged!.Events.Order(), report.Events.Order());
        Assert.Equal(report.Events.Length + 3, report.FreeSpots.Count);
        // Positions are compared without tolerance, because the device must have computed the very
        // same roll.
        foreach (var puck in report.Pucks.Where(puck => puck.isActive == 1))
            Assert.Equal((judged.Pucks[puck.id].x, judged.Pucks[puck.id].z), (puck.x, puck.z));
        Tell(judged);
    }

    void Tell(TurnRecord record)
    {
        told = record;
        judged = null;
        due = now + TurnTime + Grace;
        nextClock = now;
        ToAll(match => match.Take(record));
    }

    void ToAll(Action<LockstepMatch> message, int but = -1)
    {
        foreach (var device in Devices.Where(device => device.Match.OwnSeat != but))
            device.Post(() => message(device.Match));
    }

    /// <summary>A seat's game, with frames of its own length.</summary>
    internal sealed class Device
    {
        readonly LockstepTable table;
        readonly Queue<(float At, Action Message)> line = [];
        readonly HashSet<Entity> fallen = [];
        float lastFrame, nextFrame, aimingFor;
        bool isCut;

        public Device(LockstepTable table, LockstepMatch match)
        {
            this.table = table;
            Match = match;
            // An aim travels two lines, first the sender's and then each receiver's, so it is
            // delayed twice.
            match.Aimed += stance => Post(() => table.ToAll(other => other.TakeAim(stance), but: match.OwnSeat));
            match.ShotPlayed += shot => Post(() => table.Play(shot));
            match.Reported += report => Post(() => table.Hear(report));
            match.PuckEarned += (_, puck) => Assert.True(Flown.Add(puck.id), "A puck flew to a tally twice");
            match.Engine.eventData.onPocketed += (_, piece) => fallen.Add(piece);
            match.PuckReturned += (_, puck) =>
            {
                Flown.Remove(puck.id);
                // A returning puck must have fallen in this device's own roll or be missing from
                // its record, as after a cut that hid the fall.
                var hadLeft = fallen.Remove(puck) || match.Record.Pucks[puck.id].isActive == 0;
                Assert.True(hadLeft, "A puck that lay on the board flew to it");
            };
            match.PhaseChanged += phase => ShotsSeen += phase == MatchPhase.Rolling ? 1 : 0;
        }

        public LockstepMatch Match { get; }
        public float CutUntil { get; set; }
        public int ShotsSeen { get; private set; }

        /// <summary>The pucks that were seen to fly to a tally, and not back.</summary>
        public HashSet<int> Flown { get; } = [];

        /// <summary>Puts something on the line, either way.</summary>
        public void Post(Action message)
        {
            // Only the head of the queue is looked at, so messages keep their order: one with a
            // delay of 0.01 waits behind an earlier one with 0.2.
            if (!isCut) line.Enqueue((table.now + table.random.Range(0.01f, 0.2f), message));
        }

        public void Step()
        {
            if (table.now < nextFrame) return;
            var frameTime = table.now - lastFrame;
            lastFrame = table.now;
            // Higher seats have slower frames: seat 0 takes 4 to 20 ms, seat 3 up to 95 ms.
            nextFrame = table.now + table.random.Range(0.004f, 0.02f + 0.025f * Match.OwnSeat);
            // The chance grows with the frame's length, so slow devices are cut as often as fast
            // ones. At 6 cuts a minute a frame of 0.02 s has a chance of 0.002.
            if (table.random.Value() < table.CutsPerMinute * frameTime / 60)
                CutUntil = Math.Max(CutUntil, table.now + table.random.Range(0.1f, 25));
            Connect(table.now >= CutUntil);
            while (line.TryPeek(out var next) && next.At <= table.now)
                line.Dequeue().Message();
            Match.Update(frameTime);
            aimingFor = Match.CanShoot ? aimingFor + frameTime : 0;
            // The hand reads the judge's board, not the device's, so it may choose only while both
            // are in the same turn.
            if (aimingFor > 0.7f && table.Judge.TurnNo == Match.Record.TurnNo && table.hands[Match.OwnSeat].Choose() is { } shot)
            {
                Match.Engine.SetStrikerPos(shot.Spot.x, shot.Spot.y);
                Match.Shoot(shot.Velocity);
            }
        }

        void Connect(bool isUp)
        {
            // The two flags are opposites, so unequal values mean that nothing has changed.
            if (isUp != isCut) return;
            // Has to come before the Post below, which drops its message while the line counts as
            // cut.
            isCut = !isUp;
            line.Clear();
            // The record is captured now; a newer one told meanwhile queues up behind it.
            var record = table.told;
            if (isUp) Post(() => Match.Take(record));
            else Match.Cut();
        }
    }
}
