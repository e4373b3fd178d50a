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
        if (pocketedCoinEachRound < 1)
            counterMissed++;
        totalTurns++;
        engine.log?.Invoke($"[Ai LEVELS] On player each turn over potted: {pocketedCoinEachRound} {counterMissed} {totalCoinPotted} {totalTurns}");
    }

    /// <summary>Begins a shot of the computer.</summary>
    public void OnComputerTurn()
    {
        engine.log?.Invoke($"[Ai LEVELS] On comp turn start potted:  {pocketedCoinEachRound} {counterMissed}");
        switch (GetActionCaseOnTurnChange())
        {
            case AiCases.Increse1Level: ai.UpdateAiLevel(1); break;
            case AiCases.Increase2Level: ai.UpdateAiLevel(2); break;
            case AiCases.Decrease1Level: ai.UpdateAiLevel(-1); break;
            case AiCases.Decrease2Level: ai.UpdateAiLevel(-2); break;
            case AiCases.MaxLevel: ai.UpdateAiLevel(10); break;
            case AiCases.MinLevel: ai.UpdateAiLevel(-10); break;
            case >= AiCases.VeryEasy and var fixedLevel: ai.UpdateAiLevel(fixedLevel - AiCases.VeryEasy + AiLevel.VeryEasy); break;
        }
        counterMissed = pocketedCoinEachRound = 0;
    }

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
        var level = percent switch { <= 35 => AiCases.VeryEasy, <= 50 => AiCases.Easy, <= 70 => AiCases.Medium, <= 80 => AiCases.Hard, _ => AiCases.VeryHard };
        engine.log?.Invoke($"[Ai LEVELS] isany case: {level}");
        return level;
    }
}
