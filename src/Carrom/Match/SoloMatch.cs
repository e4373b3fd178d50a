namespace Strivane.Carrom;

/// <summary>
/// One player alone, shot after shot, always in free style. In a level a foul puts pucks back and the last puck ends it; in the
/// sandbox what has fallen stays away.
/// </summary>
/// <remarks>It moves only in <see cref="Update"/>, and has no clock: a mode that has one calls <see cref="EndByTimeOut"/>.</remarks>
public sealed class SoloMatch : Match
{
    readonly Coin[] pucks;
    readonly TurnRules turnRules;
    readonly Tally[] tallies = new Tally[Seats.Sides];
    readonly List<Entity> pocketed = [];
    MatchResult? result;
    float timeToAim;
    bool hasBegun, isAtRest;

    public SoloMatch(MatchSettings settings)
    {
        Phase = MatchPhase.TurnChange;
        Engine = Engine.Load(settings with { gameType = MatchSettings.FreeStyle });
        Rules = new(Engine);
        turnRules = new(Engine.settings, Rules);
        pucks = [.. Engine.entityManager.listEntity.OfType<Coin>()];
        Goal = pucks.Aggregate(new Tally(), static (all, puck) => all.With(puck.tag, 1));
        EndsWhen = () => Earned == Goal;
        Engine.eventData.onStrikerTriggered += _ =>
        {
            Phase = MatchPhase.Rolling;
            isAtRest = false;
        };
        Engine.eventData.onWaitingForTurn += () => isAtRest = true;
        Engine.eventData.onPocketed += OnPocketed;
    }

    /// <summary>A shot was judged; after that <see cref="EndsWhen"/> is asked.</summary>
    public event Action<Verdict>? ShotJudged;

    public override Engine Engine { get; }
    public ApplyRulesOnPocketed Rules { get; }
    public override int Turn => 0;
    public override int OwnSeat => 0;
    public override bool CanPlace => Phase == MatchPhase.Aiming;
    public override bool CanShoot => CanPlace;
    public override StrikerAim? OthersAim => null;
    public override IReadOnlyList<Tally> Tallies => tallies;
    public override MatchResult? Result => result;

    /// <summary>The pucks that the board was laid with, and those that are off it. A queen who waits for her cover counts.</summary>
    public Tally Goal { get; }
    public Tally Earned => tallies[0];

    /// <summary>Whether the shot just judged was the last one; unless the mode says otherwise, when all pucks are earned.</summary>
    public Func<bool> EndsWhen { get; set; }

    bool IsSandbox => Engine.settings.scene == SceneState.SANDBOX;
    Striker Striker => Engine.turnHandler.currentStriker;

    public override void Update(float frameTime)
    {
        Engine.Update(frameTime);
        if (!hasBegun) BeginAnew();
        if (Phase == MatchPhase.TurnChange && (timeToAim -= frameTime) <= 0) BeginAiming();
        else if (Phase == MatchPhase.Rolling && isAtRest) Judge();
    }

    /// <summary>Between two shots, after pucks were laid by hand: the striker takes a free spot at once.</summary>
    public void BeginAnew()
    {
        hasBegun = true;
        if (Phase is MatchPhase.TurnChange or MatchPhase.Aiming) BeginTurn(glides: false);
    }

    /// <summary>The time is up. Pieces that roll come to rest, and count for nothing.</summary>
    public void EndByTimeOut()
    {
        if (Phase != MatchPhase.Over) End(winner: 1, GameOverReason.TimeOut);
    }

    // Nobody else could take the turn, so a baseline full of pucks leaves the striker where it is.
    void BeginTurn(bool glides)
    {
        var change = new TurnChange(0, glides ? 0 : null, Striker.ipos, 0, glides ? TurnChange.GlideTime : 0);
        pocketed.Clear();
        Rules.ResestValues(queenFirstPocketRule: false);
        Engine.BeginTurn(0);
        Phase = MatchPhase.TurnChange;
        timeToAim = change.Duration;
        Striker.isShown = !glides;
        RaiseTurnBegan(change);
    }

    void BeginAiming()
    {
        Phase = MatchPhase.Aiming;
        Striker.isShown = true;
        RaiseAimingBegan(0);
    }

    void OnPocketed(Pocket pocket, Entity body)
    {
        if (Phase != MatchPhase.Rolling) return;
        pocketed.Add(body);
        Rules.SetPocketedEntity(body, CarromItemTag.NAN, -1);
    }

    void Judge()
    {
        Rules.RoundPocketed(pocketed.Count > 0);
        if (IsSandbox) Rules.CalculateResultsSB();
        else Rules.CalculateResults(CarromItemTag.NAN);
        Coin[] returned = [.. IsSandbox ? Rules.GetAllCoinToPlaceOnFoulEntitySandbox() : Rules.GetAllCoinToPlaceOnFoulEntity(-1)];
        Coin[] earned = [.. pocketed.OfType<Coin>().Except(returned)];
        FreeSpots.PutBack(Engine, returned);

        foreach (var puck in returned.Except(pocketed)) tallies[0] = Earned.With(puck.tag, -1);
        foreach (var puck in earned) tallies[0] = Earned.With(puck.tag, 1);

        OutcomeType[] outcomes = [.. Rules.GetAllOutcomes()];
        var verdict = new Verdict(0, 0, turnRules.GetOutcome())
        {
            Outcomes = outcomes,
            Notices = !IsSandbox && Earned == Goal ? [] : Array.FindAll(outcomes, IsTold),
            Pocketed = [.. pocketed],
            Earned = earned,
            Returned = returned,
        };
        Tell(verdict);
        ShotJudged?.Invoke(verdict);

        if (Phase == MatchPhase.Over) return;
        if (EndsWhen()) End(winner: 0, GameOverReason.PucksGone);
        else BeginTurn(glides: true);
    }

    bool IsTold(OutcomeType outcome)
    {
        if (IsSandbox) return turnRules.IsNotificationAllow(outcome);
        OutcomeType[] louder = outcome switch
        {
            OutcomeType.CoinPottedQ => [OutcomeType.QueenCovered, OutcomeType.FoulOpponentsCoin],
            OutcomeType.QueenCovered => [OutcomeType.Foul, OutcomeType.FoulQueenCover],
            OutcomeType.Foul or OutcomeType.FoulOpponentsCoin => [OutcomeType.QueenNotCovered],
            _ => [],
        };
        return !louder.Any(Rules.GetAllOutcomes().Contains);
    }

    void End(int winner, GameOverReason why)
    {
        Phase = MatchPhase.Over;
        result = new(winner, why, [.. tallies]);
        RaiseEnded(result);
    }
}
