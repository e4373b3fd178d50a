namespace Strivane.Carrom;

/// <summary>Sets the computer's level anew at each of its turns, by how well its opponent shoots.</summary>
public sealed class AiUpdateHandler(Engine engine, AI ai, IReadOnlyList<AiModsData> aiDataList)
{
    int counterMissed, pocketedCoinEachRound, totalCoinPotted, totalTurns;

    /// <summary>Counts a shot of the opponent.</summary>
    public void UpdateOnPlayerRoundOver(int pocketed)
    {
        pocketedCoinEachRound += pocketed;
        totalCoinPotted += pocketedCoinEachRound;
        if (pocketedCoinEachRound < 1) counterMissed++;
        totalTurns++;
        engine.log?.Invoke("[Ai LEVELS] On player each turn over potted: "
            + $"{pocketedCoinEachRound} {counterMissed} {totalCoinPotted} {totalTurns}");
    }

    /// <summary>Begins a shot of the computer.</summary>
    public void OnComputerTurn()
    {
        engine.log?.Invoke($"[Ai LEVELS] On comp turn start potted:  {pocketedCoinEachRound} {counterMissed}");
        var toDo = GetActionCaseOnTurnChange();
        if (toDo >= AiCases.VeryEasy) ai.UpdateAiLevel(toDo - AiCases.VeryEasy + AiLevel.VeryEasy);
        else UpdateAiModeOnturn(toDo);
        ResetValue();
    }

    /// <summary>Moves the level from where it is; a case that names a level changes nothing.</summary>
    public void UpdateAiModeOnturn(AiCases type)
    {
        var step = type switch
        {
            AiCases.Increse1Level => 1,
            AiCases.Increase2Level => 2,
            AiCases.Decrease1Level => -1,
            AiCases.Decrease2Level => -2,
            AiCases.MaxLevel => 10,
            AiCases.MinLevel => -10,
            _ => 0,
        };
        if (step != 0) ai.UpdateAiLevel(step);
    }

    /// <summary>Forgets the opponent's last turn, but not his rate.</summary>
    public void ResetValue() => counterMissed = pocketedCoinEachRound = 0;

    AiCases GetActionCaseOnTurnChange()
    {
        if (counterMissed > 0 || pocketedCoinEachRound > 0)
        {
            foreach (var rule in aiDataList)
            {
                engine.log?.Invoke($" [Ai LEVELS] eachData: {rule}");
                if (rule.coinPocketedByPlayer >= pocketedCoinEachRound && rule.noOfConsequtiveTurnMissed == counterMissed)
                    return rule.toDo;
            }
        }
        var percent = totalTurns == 0 ? 0 : 100 * totalCoinPotted / totalTurns;
        engine.log?.Invoke($"[Ai LEVELS] isany case percent: {percent}");
        var level = percent switch
        {
            <= 35 => AiCases.VeryEasy,
            <= 50 => AiCases.Easy,
            <= 70 => AiCases.Medium,
            <= 80 => AiCases.Hard,
            _ => AiCases.VeryHard,
        };
        engine.log?.Invoke($"[Ai LEVELS] isany case: {level}");
        return level;
    }
}
