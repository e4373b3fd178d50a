namespace Strivane.Server;

/// <summary>
/// The opponents of those who find nobody. Each is an ordinary player, made for one guest and about as strong; the computer
/// chooses his shots, and he aims, shoots, talks and votes through the same operations as a person.
/// </summary>
sealed class HousePlayers(GameServer server) : Feature(server)
{
    // Long enough for a report about him, or a look at the last opponent.
    public const int DaysKept = 7;

    /// <summary>Seconds that he keeps quiet after a word, unless he is spoken to.</summary>
    const double Reserve = 40, AnswerReserve = 8;

    public override void Open() { }

    /// <summary>A new house player to meet this guest on these terms.</summary>
    /// <param name="company">Who else sits there: he has neither name nor face of any.</param>
    public Player Hire(Player guest, Terms terms, params IEnumerable<Player> company)
    {
        var player = Players.Create();
        new Casting(Dice).Dress(player, guest, terms, [guest, .. company]);
        return Store.Put(player.Id, player, player.KeptUntil);
    }

    /// <summary>His clock has started: he thinks, places the striker, aims and shoots.</summary>
    public void Play(Matches matches, OnlineMatch match, MatchJudge judge)
    {
        var streaks = Configured.Read<StreakPocketData>("settings.streakPocketData");
        var mind = new HousePlayer(judge, match.Shooter, match.Entrants[match.Shooter].House!.Value, streaks, new((ulong)Dice.Next()));
        mind.Recall(match.Run);
        var turnNo = match.TurnNo;
        // Where three others play between a person's turns, each is as brief as in a run.
        var isCrowded = match.Entrants.Length > 2;
        var time = match.Run > 0 || isCrowded ? Between(0.5, 1.2) : Between(0.8, 2.2);
        if (mind.Choose() is not { } shot || judge.Check(shot) != ShotRefusal.None)
        {
            InTurn(time, matches.Pass);
            return;
        }
        foreach (var stance in HouseHand.Stances(judge, shot, Dice, mostLooks: isCrowded ? 1 : 3))
        {
            InTurn(time, found => matches.Aim(found, stance));
            time += Stance.Interval;
        }
        InTurn(time + Between(0.1, 0.6), found => matches.Shoot(found, shot));

        void InTurn(double seconds, Action<OnlineMatch> work) => Later(matches, match.Id, seconds, found =>
        {
            if (found is { IsRunning: true, Rolling: null } && found.TurnNo == turnNo) work(found);
        });
    }

    public void Greet(Matches matches, OnlineMatch match, double loadingTime)
    {
        foreach (var seat in SeatsIn(match)) Speak(matches, match, seat, "greeting", loadingTime + Between(0.5, 3));
    }

    /// <summary>A turn is over, and may be worth a word.</summary>
    public void Remark(Matches matches, OnlineMatch match, Verdict verdict)
    {
        var isFine = verdict.Outcome == TurnOutcome.QueenCovered
            || (verdict.Outcome == TurnOutcome.Continue && (verdict.Earned.Length > 1 || match.Run > 2));
        var isMishap = verdict.Outcome is TurnOutcome.Foul or TurnOutcome.OpponentsPuck or TurnOutcome.QueenNotCovered;
        foreach (var seat in SeatsIn(match))
        {
            var occasion = (seat == verdict.Shooter, isFine) switch
            {
                (true, true) => "luck",
                (false, true) => "praise",
                (true, false) when isMishap => "mishap",
                _ => null,
            };
            if (occasion != null) Speak(matches, match, seat, occasion, Between(1, 2.5));
        }
    }

    /// <summary>A person has said a line, or shown an emoji: then this is its number.</summary>
    public void Hear(Matches matches, OnlineMatch match, string word)
    {
        if (SeatsIn(match).ToArray() is not [var seat, ..]) return;
        var occasion = HouseTable.Table.Talk
            .FirstOrDefault(talk => talk.Value.After.Contains(word) && talk.Value.IsAfterMatch != match.IsRunning)
            .Key;
        if (occasion != null) Speak(matches, match, seat, occasion, Between(1.5, 3.5), AnswerReserve);
    }

    /// <summary>
    /// The match is over. The result shows some seconds later; then he says a word, and may be the first to ask for more, if all can pay.
    /// </summary>
    public void Farewell(Matches matches, OnlineMatch match)
    {
        if (Array.Exists(match.Board.Seats, seat => seat.Gone != null)) return;
        foreach (var seat in SeatsIn(match))
        {
            Speak(matches, match, seat, match.Entrants[seat].Status == Status.Lost ? "lost" : "farewell", Between(6, 9), AnswerReserve);
            if (!Happens(HouseTable.Table.AsksForRematch)) continue;
            Later(matches, match.Id, Between(10, 15), found =>
            {
                if (matches.CanAllPlayAgain(found)) matches.Cast(found, seat, Vote.Accept);
            });
        }
    }

    /// <summary>Somebody has asked for a rematch.</summary>
    public void AnswerRematch(Matches matches, OnlineMatch match)
    {
        // All house players give the same answer: three that each decide alone would seldom agree.
        Vote? vote = null;
        foreach (var seat in SeatsIn(match).Where(seat => match.Entrants[seat].Vote == null))
            Answer(matches, match, seat, vote ??= Happens(HouseTable.Table.AcceptsRematch) ? Vote.Accept : Vote.Decline, Between(1.2, 3.5));
    }

    static IEnumerable<int> SeatsIn(OnlineMatch match) =>
        Enumerable.Range(0, match.Entrants.Length).Where(seat => match.Entrants[seat].House != null);

    void Answer(Matches matches, OnlineMatch match, int seat, Vote vote, double seconds) => Later(matches, match.Id, seconds, found =>
    {
        if (found.Entrants[seat].Vote == null && !found.IsRematchOff) matches.Cast(found, seat, vote);
    });

    void Speak(Matches matches, OnlineMatch match, int seat, string occasion, double seconds, double reserve = Reserve)
    {
        var talk = HouseTable.Table.Talk[occasion];
        if (!Happens(talk.Chance)) return;
        var word = talk.Words[Dice.Next(talk.Words.Length)];
        Later(matches, match.Id, seconds, found =>
        {
            if (talk.IsAfterMatch == found.IsRunning || Now < found.Entrants[seat].SpokeAt.AddSeconds(reserve)) return;
            Store.Find<OnlineMatch>(found.Id)!.Entrants[seat].SpokeAt = Now;
            if (int.TryParse(word, out var emoji)) matches.ShowEmoji(found, seat, emoji);
            else matches.Say(found, seat, word, found.IsRunning ? ChatSource.InGame : ChatSource.ResultScreen);
        });
    }

    // What he means to do after something that the disk has refused would meet another turn.
    void Later(Matches matches, string id, double seconds, Action<OnlineMatch> work)
    {
        var alarm = After(seconds, () =>
        {
            if (matches.Look(id) is { } match) work(match);
        });
        IfUnstored(alarm.Cancel);
    }

    bool Happens(int percent) => Dice.Next(100) < percent;

    double Between(double least, double most) => least + (most - least) * Dice.NextDouble();
}
