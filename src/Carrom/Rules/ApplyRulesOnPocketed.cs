namespace Strivane.Carrom;

/// <summary>Judges the shots of one match: what each pocketing means, and which pucks go back on the board.</summary>
/// <remarks>
/// In black and white each seat owns a colour; in free style every puck counts for its shooter.
/// At a board for four, "seat" means the side.
/// </remarks>
public sealed class ApplyRulesOnPocketed
{
    // A queen parked here is off the board, yet not pocketed.
    const float ParkedX = -10000;

    readonly Engine engine;
    readonly Coin[] pucks;
    readonly Coin? queen;
    readonly bool isBlackAndWhite;
    readonly CarromItemTag playerOneCoin, playerTwoCoin;

    readonly Stack<PocketedType> pocketedEntries = new();
    readonly Stack<PocketedType> pocketedEntryCurrentRound = new();
    readonly Stack<OutcomeType> outcomes = new();
    readonly List<Coin> pocketedQueOne = [];
    readonly List<Coin> pocketedQueTwo = [];
    readonly List<Coin> roundPocketEntity = [];
    readonly List<Coin> currentRoundFouls = [];

    bool isQueenCovered, isPocketedAny, isQueenFirstRuleApply;
    int remainingWhite, remainingBlack, remainingQueen;
    int foulCount;
    CarromItemTag foulType = CarromItemTag.NAN;

    public ApplyRulesOnPocketed(Engine engine)
    {
        this.engine = engine;
        pucks = [.. engine.entityManager.listEntity.OfType<Coin>()];
        queen = Array.Find(pucks, puck => puck.tag == CarromItemTag.Q);
        isBlackAndWhite = engine.settings.isBlackWhite;
        playerOneCoin = isBlackAndWhite ? engine.settings.GetPlayerCoinTypeOnIndex(0) : CarromItemTag.W;
        playerTwoCoin = isBlackAndWhite ? engine.settings.GetPlayerCoinTypeOnIndex(1) : CarromItemTag.B;
    }

    /// <summary>Begins a shot.</summary>
    /// <param name="queenFirstPocketRule">Whether the queen may only fall once the shooter has a puck.</param>
    public void ResestValues(bool queenFirstPocketRule)
    {
        foulType = CarromItemTag.NAN;
        isQueenFirstRuleApply = queenFirstPocketRule;
        roundPocketEntity.Clear();
        pocketedEntryCurrentRound.Clear();
        currentRoundFouls.Clear();
    }

    /// <summary>Records that a body fell into a pocket.</summary>
    /// <param name="playerTurnStack">The colour that it is credited to; <c>NAN</c> credits seat 0.</param>
    /// <param name="playerIndex">The shooter's seat in black and white, else -1.</param>
    public void SetPocketedEntity(Entity entity, CarromItemTag playerTurnStack, int playerIndex)
    {
        switch (entity)
        {
            case Coin { tag: CarromItemTag.Q }:
                engine.log?.Invoke("SetPocketedEntity Queen");
                pocketedEntryCurrentRound.Push(PocketedType.QueenPocketed);
                if (IsQueenPocketed() && roundPocketEntity.Exists(coin => IsOfSeat(coin, playerIndex)))
                    AddQueenToRound();
                break;
            case Coin coin:
                var isWhite = coin.tag == CarromItemTag.W;
                engine.log?.Invoke(isWhite ? "SetPocketedEntity White" : "SetPocketedEntity Black");
                CreditOf(playerTurnStack).Add(coin);
                roundPocketEntity.Add(coin);
                if (IsQueenPocketed() && (playerIndex < 0 || IsOfSeat(coin, playerIndex))) AddQueenToRound();
                pocketedEntryCurrentRound.Push(isWhite ? PocketedType.WhitePocketed : PocketedType.BlackPocket);
                break;
            case Striker:
                engine.log?.Invoke("SetPocketedEntity Striker");
                pocketedEntryCurrentRound.Push(PocketedType.StrikerPocketed);
                break;
        }
    }

    /// <summary>Ends the shot's movement; the outcomes can be computed.</summary>
    public void RoundPocketed(bool isPocketed) => isPocketedAny = isPocketed;

    /// <summary>Computes the shot's outcomes.</summary>
    /// <param name="playerCoin">The shooter's colour; <c>NAN</c> where every puck is the shooter's.</param>
    public void CalculateResults(CarromItemTag playerCoin)
    {
        outcomes.Clear();
        if (pocketedEntryCurrentRound.Contains(PocketedType.StrikerPocketed))
        {
            // What falls together with the striker comes back: it counts for nobody.
            pocketedEntryCurrentRound.Clear();
            pocketedEntryCurrentRound.Push(PocketedType.StrikerPocketed);
            CreditOf(playerCoin).RemoveAll(roundPocketEntity.Contains);
        }

        if (isPocketedAny && pocketedEntryCurrentRound.Count > 0)
        {
            var own = 0;
            foreach (var entry in pocketedEntryCurrentRound.ToArray())
            {
                switch (entry)
                {
                    case PocketedType.QueenPocketed when IsQueenTooEarly(playerCoin):
                        AddQueenToRound();
                        outcomes.Push(OutcomeType.FoulFirstQueenPotted);
                        pocketedEntryCurrentRound.Pop();
                        break;
                    case PocketedType.QueenPocketed:
                        outcomes.Push(OutcomeType.CoinPottedQ);
                        break;
                    case PocketedType.BlackPocket:
                        own += OnCoinPocketedAction(OutcomeType.CoinPottedB, playerCoin) ? 1 : 0;
                        break;
                    case PocketedType.WhitePocketed:
                        own += OnCoinPocketedAction(OutcomeType.CoinPottedW, playerCoin) ? 1 : 0;
                        break;
                    case PocketedType.StrikerPocketed:
                        outcomes.Push(OutcomeType.Foul);
                        if (IsQueenPocketed()) outcomes.Push(OutcomeType.QueenNotCovered);
                        break;
                }
            }
            PushMultiPocket(own);
        }
        else
        {
            if (IsQueenPocketed()) outcomes.Push(OutcomeType.QueenNotCovered);
            outcomes.Push(OutcomeType.Pass);
        }
        CloseRound();
    }

    /// <summary>Computes the outcomes of a shot in the sandbox, where every puck counts and nothing comes back.</summary>
    /// <returns>How many white, black and red pucks the shot used up.</returns>
    public (int White, int Black, int Queen) CalculateResultsSB()
    {
        outcomes.Clear();
        var shot = pocketedEntryCurrentRound.ToArray();
        (int White, int Black, int Queen) used = default;
        if (isPocketedAny && shot.Length > 0)
        {
            foreach (var entry in shot)
            {
                switch (entry)
                {
                    case PocketedType.QueenPocketed:
                        outcomes.Push(OutcomeType.CoinPottedQ);
                        break;
                    case PocketedType.BlackPocket or PocketedType.WhitePocketed:
                        outcomes.Push(entry == PocketedType.BlackPocket ? OutcomeType.CoinPottedB : OutcomeType.CoinPottedW);
                        CoverQueen();
                        break;
                    case PocketedType.StrikerPocketed when shot.Contains(PocketedType.QueenPocketed):
                        outcomes.Push(OutcomeType.QueenNotPocketedStrikerFoul);
                        break;
                    case PocketedType.StrikerPocketed when IsQueenPocketed():
                        outcomes.Push(OutcomeType.QueenNotCoveredStrikerFoul);
                        isQueenCovered = true;
                        break;
                    case PocketedType.StrikerPocketed:
                        outcomes.Push(OutcomeType.Foul);
                        break;
                }
            }
            used = (shot.Count(entry => entry == PocketedType.WhitePocketed),
                shot.Count(entry => entry == PocketedType.BlackPocket),
                shot.Count(entry => entry == PocketedType.QueenPocketed));
            PushMultiPocket(used.White + used.Black);
        }
        else
        {
            if (IsQueenPocketed())
            {
                isQueenCovered = true;
                outcomes.Push(OutcomeType.QueenNotCovered);
            }
            outcomes.Push(OutcomeType.Pass);
        }
        CloseRound();
        return used;
    }

    /// <summary>The outcomes of the last shot, newest on top; the match clears them when it has acted on them.</summary>
    public Stack<OutcomeType> GetAllOutcomes() => outcomes;

    /// <summary>Takes the pucks that go back on the board, in the order in which they are placed.</summary>
    /// <param name="playerIndex">The shooter's seat, or -1 where there are no seats.</param>
    public Queue<Coin> GetAllCoinToPlaceOnFoulEntity(int playerIndex)
    {
        foulCount = 0;
        foulType = CarromItemTag.NAN;
        var returned = new List<Coin>();
        foreach (var outcome in outcomes)
        {
            engine.log?.Invoke($"Outcomes -{outcome}");
            if (outcome is OutcomeType.Foul or OutcomeType.FoulQueenCover or OutcomeType.FoulFirstQueenPotted)
            {
                var back = roundPocketEntity.FindAll(coin => playerIndex < 0 || !isBlackAndWhite || coin.tag == ColourOf(playerIndex)
                    || (coin.tag == CarromItemTag.Q && outcome != OutcomeType.FoulQueenCover));
                returned.AddRange(back);
                roundPocketEntity.RemoveAll(back.Contains);
                // A puck that lies on the board again counts for nobody.
                pocketedQueOne.RemoveAll(back.Contains);
                pocketedQueTwo.RemoveAll(back.Contains);
                if (GetFirstPocketedEntityTag(playerIndex, returned) is { } penalty)
                {
                    returned.Add(penalty);
                    foulCount++;
                    foulType = penalty.tag;
                }
            }
            else if (outcome == OutcomeType.QueenNotCovered && queen is not null && !outcomes.Contains(OutcomeType.QueenCovered))
            {
                returned.Add(queen);
            }
        }
        var queue = new Queue<Coin>(returned.Distinct());
        currentRoundFouls.AddRange(queue);
        return queue;
    }

    /// <summary>In the sandbox nothing comes back; an uncovered queen is given up.</summary>
    public Queue<Coin> GetAllCoinToPlaceOnFoulEntitySandbox()
    {
        foreach (var outcome in outcomes)
        {
            engine.log?.Invoke($"Outcomes -{outcome}");
            isQueenCovered |= outcome == OutcomeType.QueenNotCovered;
        }
        return new();
    }

    /// <summary>The pucks that this shot earned.</summary>
    public Queue<Coin> GetEachRoundPotted() => new(roundPocketEntity);

    /// <summary>Whether the seat pocketed a puck of its own in this shot, and so shoots again, even if a foul has put it back.</summary>
    /// <remarks>
    /// After a foul it is told by how many of its pucks came back. One of them is the penalty, which was pocketed earlier; any more
    /// fell in this shot. Asked after they were placed.
    /// </remarks>
    public bool HasPlayerPottedAnyOwnCoin(int playerIndex)
    {
        if (outcomes.Contains(OutcomeType.CoinPottedW) || outcomes.Contains(OutcomeType.CoinPottedB))
            return true;

        var back = currentRoundFouls.Count(coin => IsOfSeat(coin, playerIndex));
        if (back == 0) return false;

        // A seat without a tally had nothing to pay a penalty with, or has paid with its only puck.
        var hasTally = GetPlayerPocketedCount(playerIndex) > 0;
        var hasPaid = foulType != CarromItemTag.NAN;
        if (!hasTally && !hasPaid) return true;
        if (!hasTally && isBlackAndWhite) return back > 1;

        var onBoard = pucks.Count(coin => coin.isActive && IsOfSeat(coin, playerIndex));
        var isQueenBack = queen is not null && currentRoundFouls.Contains(queen);
        if (hasTally && isQueenBack && back > 1)
        {
            if (!isBlackAndWhite) return true;
            // If the seat has only these two on the board, the opponent must have two as well.
            var opponents = pucks.Count(coin => coin.isActive && IsPlain(coin) && !IsOfSeat(coin, playerIndex));
            if (back == 2 && onBoard == 2) return opponents > 1;
        }

        // A seat that has no other pucks on the board needs one more back.
        var needed = back == onBoard ? 3 : 2;
        return back >= needed;
    }

    /// <summary>Whether the queen is pocketed and awaits cover.</summary>
    public bool IsQueenPocketed() => !isQueenCovered && queen is { isActive: false } && queen.x != ParkedX;

    public bool IsQueenCovered() => isQueenCovered;

    public void ResetQueenFlag() => isQueenCovered = false;

    /// <summary>Counts the pucks that are on the board.</summary>
    public void UpdateRemainingCoinValues()
    {
        remainingWhite = pucks.Count(coin => coin.isActive && coin.tag == CarromItemTag.W);
        remainingBlack = pucks.Count(coin => coin.isActive && coin.tag == CarromItemTag.B);
        remainingQueen = pucks.Count(coin => coin.isActive && coin.tag == CarromItemTag.Q);
    }

    /// <summary>The last count of one kind of puck.</summary>
    public int GetRemainingCoinByType(CarromItemTag tag) => tag switch
    {
        CarromItemTag.W => remainingWhite,
        CarromItemTag.B => remainingBlack,
        CarromItemTag.Q => remainingQueen,
        _ => 0,
    };

    /// <summary>How many penalty pucks the last return took.</summary>
    public int GetFoulCount() => foulCount;

    /// <summary>The kind of the last penalty puck; <c>NAN</c> without one.</summary>
    public CarromItemTag GetFoulType() => foulType;

    public int GetPlayerPocketedCount(int playerIndex) => (playerIndex == 0 ? pocketedQueOne : pocketedQueTwo).Count;

    public int GetTotalPocketedCount() => pocketedQueOne.Count + pocketedQueTwo.Count;

    public List<Coin> GetPlayerTotalPockets(int playerIndex) => playerIndex switch
    {
        0 => [.. pocketedQueOne],
        1 => [.. pocketedQueTwo],
        _ => [],
    };

    /// <summary>The ids of each seat's pucks, in their order.</summary>
    internal int[][] GetCredits() => [[.. pocketedQueOne.Select(coin => coin.id)], [.. pocketedQueTwo.Select(coin => coin.id)]];

    /// <summary>Takes up a stored match, before its first shot here.</summary>
    internal void Restore(int[][] credits, bool isQueenCovered)
    {
        pocketedQueOne.AddRange(credits[0].Select(id => pucks[id]));
        pocketedQueTwo.AddRange(credits[1].Select(id => pucks[id]));
        this.isQueenCovered = isQueenCovered;
    }

    /// <summary>The kind of every puck pocketed in the match, newest first.</summary>
    public List<CarromItemTag> GetAllCoinPocketedInCurrentLevel() =>
        [.. pocketedEntries.Where(entry => entry != PocketedType.StrikerPocketed).Select(GetCarromTagTypeOnOutcomeType)];

    public static CarromItemTag GetCarromTagTypeOnOutcomeType(OutcomeType outcome) => outcome switch
    {
        OutcomeType.CoinPottedW => CarromItemTag.W,
        OutcomeType.CoinPottedB => CarromItemTag.B,
        OutcomeType.CoinPottedQ => CarromItemTag.Q,
        _ => CarromItemTag.NAN,
    };

    public static CarromItemTag GetCarromTagTypeOnOutcomeType(PocketedType pocketed) => pocketed switch
    {
        PocketedType.WhitePocketed => CarromItemTag.W,
        PocketedType.BlackPocket => CarromItemTag.B,
        PocketedType.QueenPocketed => CarromItemTag.Q,
        _ => CarromItemTag.NAN,
    };

    // Returns whether the puck was the shooter's own.
    bool OnCoinPocketedAction(OutcomeType type, CarromItemTag playerCoin)
    {
        var isOwn = playerCoin == CarromItemTag.NAN || !isBlackAndWhite || GetCarromTagTypeOnOutcomeType(type) == playerCoin;
        if (isOwn)
        {
            // An own puck makes up for one of the opponent's. The other outcomes stay, in reverse order.
            var kept = outcomes.Where(outcome => outcome != OutcomeType.FoulOpponentsCoin).ToArray();
            outcomes.Clear();
            foreach (var outcome in kept)
                outcomes.Push(outcome);
            outcomes.Push(type);
            CoverQueen();
        }
        else
        {
            outcomes.Push(OutcomeType.FoulOpponentsCoin);
            if (!pocketedEntryCurrentRound.Contains(PocketedType.QueenPocketed) && IsQueenPocketed())
                outcomes.Push(OutcomeType.QueenNotCovered);
        }
        if (queen is { isActive: true } && !IsQueenCoverAvailable(playerCoin))
        {
            outcomes.Clear();
            outcomes.Push(OutcomeType.FoulQueenCover);
        }
        return isOwn;
    }

    // The queen may not fall alone before the shooter has a puck.
    bool IsQueenTooEarly(CarromItemTag playerCoin) =>
        isQueenFirstRuleApply && pocketedEntryCurrentRound.Count == 1 && !HasAnyCoin(playerCoin);

    void CoverQueen()
    {
        if (!IsQueenPocketed()) return;
        outcomes.Push(OutcomeType.QueenCovered);
        isQueenCovered = true;
    }

    void PushMultiPocket(int own)
    {
        if (own <= 1) return;
        outcomes.Push(own switch
        {
            2 => OutcomeType.TwoPocketed,
            3 => OutcomeType.ThreePocketed,
            _ => OutcomeType.FourPocketed,
        });
    }

    void CloseRound()
    {
        while (pocketedEntryCurrentRound.TryPop(out var entry))
            pocketedEntries.Push(entry);
    }

    // In free style black pucks, worth least, are taken first.
    Coin? GetFirstPocketedEntityTag(int playerIndex, List<Coin> returned)
    {
        bool CanReturn(Coin coin) => !coin.isActive && !returned.Contains(coin);

        var credit = playerIndex < 1 ? pocketedQueOne : pocketedQueTwo;
        var cheapest = isBlackAndWhite ? null : credit.Find(coin => coin.tag == CarromItemTag.B && CanReturn(coin));
        var penalty = cheapest ?? credit.Find(CanReturn);
        if (penalty is not null) credit.Remove(penalty);
        else if (playerIndex < 0)
            penalty = pucks.FirstOrDefault(coin => coin.tag != CarromItemTag.Q && CanReturn(coin));
        return penalty;
    }

    void AddQueenToRound()
    {
        if (queen is not null && !roundPocketEntity.Contains(queen)) roundPocketEntity.Add(queen);
    }

    bool HasAnyCoin(CarromItemTag playerCoin)
    {
        if (isBlackAndWhite) return pucks.Any(coin => coin.tag == playerCoin && !coin.isActive);
        var pocketed = playerCoin == CarromItemTag.W ? pocketedQueOne : pocketedQueTwo;
        return pocketed.Count > 0;
    }

    bool IsQueenCoverAvailable(CarromItemTag colour) =>
        pucks.Any(coin => coin.isActive && IsPlain(coin) && (!isBlackAndWhite || coin.tag == colour));

    CarromItemTag ColourOf(int seat) => seat == 0 ? playerOneCoin : playerTwoCoin;

    List<Coin> CreditOf(CarromItemTag colour) => colour == CarromItemTag.NAN || colour == playerOneCoin ? pocketedQueOne : pocketedQueTwo;

    bool IsOfSeat(Coin coin, int seat) => IsPlain(coin) && (!isBlackAndWhite || coin.tag == ColourOf(seat));

    static bool IsPlain(Coin coin) => coin.tag is CarromItemTag.W or CarromItemTag.B;
}
