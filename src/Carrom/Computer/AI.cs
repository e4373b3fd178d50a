using System.Collections.Immutable;

namespace Strivane.Carrom;

/// <summary>The computer opponent at one seat: chooses its shots and keeps its level.</summary>
public sealed class AI
{
    // Stands for "blur in any case" among the draws from 0 to 1.
    const float Forced = 1.5f;

    /// <summary>The levels' names in reports, from <see cref="AiLevel.VeryEasy"/> on.</summary>
    public static readonly ImmutableArray<string> mAiLevels = ["Beginner", "Elementary", "Intermediate", "Advanced", "Expert"];

    static readonly ImmutableArray<AiSet> setList =
    [
        new(AiLevel.LetPlayerWin, 8, 8, 0),
        new(AiLevel.VeryEasy, 5, 5, 0.12f),
        new(AiLevel.Easy, 4, 4, 0.25f),
        new(AiLevel.Medium, 3, 3, 0.45f),
        new(AiLevel.Hard, 2, 2, 0.7f),
        new(AiLevel.VeryHard, 1, 1, 0.95f),
    ];

    readonly Engine engine;
    readonly RandomSource random;
    readonly AIData aiData;
    readonly int eachCoinCount, streakPocketAllowed, maxTurnsToChangeDifficulty;
    readonly bool enableAdaptiveAIDifficulty;

    readonly IAIMove aiMoveStraightShot = new AIMoveStraightShot(), aiMoveSupporting = new AIMoveSupportingShot();
    readonly IAIMove aiMoveCutShot = new AIMoveCutShot(), aiMovePunchShot = new AIMovePunchShot(), aiMoveRebound = new AIMoveReboundShot();
    readonly IAIMove aiMoveNonPockatable, aiMoveQueen;

    int streakPocketed, turnsSinceDifficultyChange;

    public AI(
        Engine engine, ApplyRulesOnPocketed rules, int seat, AiLevel level,
        StreakPocketData streak, AdaptiveAiStats adaptive, RandomSource random)
    {
        this.engine = engine;
        this.random = random;
        aiData = new(engine, rules, seat);
        aiMoveNonPockatable = new AIMoveNonPockatable(random);
        aiMoveQueen = new AIMoveQueen(aiMoveStraightShot, aiMoveCutShot, aiMoveNonPockatable);

        aiLevelDificulty = EffectiveAiDifficulty = Clamp((int)level);
        eachCoinCount = aiData.pucks.Count(puck => puck.tag == CarromItemTag.W);
        streakPocketAllowed = aiLevelDificulty switch
        {
            <= 2 => streak.easy,
            3 => streak.medium,
            4 => streak.hard,
            _ => streak.veryHard,
        };
        enableAdaptiveAIDifficulty = adaptive.enable_adaptive_ai == 1;
        turnsSinceDifficultyChange = maxTurnsToChangeDifficulty = adaptive.change_difficulty_after_turns;
    }

    /// <summary>The level that was chosen, 1 to 5.</summary>
    public int aiLevelDificulty { get; private set; }

    /// <summary>The level that is played, 1 to 5.</summary>
    public int EffectiveAiDifficulty { get; private set; }

    // The weakest level believes a large set to be a small one, and turns to the queen too early.
    int PlayerMaxPuck => aiLevelDificulty < 2 ? Math.Min(6, eachCoinCount) : eachCoinCount;

    /// <summary>Chooses a shot for the board as it lies; none if there is nothing to play or nowhere to stand.</summary>
    public StrikerShotData? GetShot()
    {
        aiData.Refresh();
        return ChooseShot() is { } shot ? LevelProbability(shot) : null;
    }

    /// <summary>Moves the chosen level, and the played one with it.</summary>
    public void UpdateAiLevel(int level)
    {
        aiLevelDificulty = EffectiveAiDifficulty = Clamp(aiLevelDificulty + level);
        engine.log?.Invoke($"[Ai LEVELS] level: {aiLevelDificulty}");
    }

    public void UpdateAiLevel(AiLevel level)
    {
        aiLevelDificulty = EffectiveAiDifficulty = Clamp((int)level);
        engine.log?.Invoke($"[Ai LEVELS] level: {aiLevelDificulty}  {(AiLevel)aiLevelDificulty}");
    }

    /// <summary>Moves the played level a step: at once when it is the chosen one, then again after a number of calls.</summary>
    public void ModifyEffectiveDifficulty(int level)
    {
        if (!enableAdaptiveAIDifficulty)
        {
            engine.log?.Invoke("__AdaptiveAI: Not modifying effective difficulty because module not enabled.");
            return;
        }
        if (turnsSinceDifficultyChange < maxTurnsToChangeDifficulty && EffectiveAiDifficulty != aiLevelDificulty)
        {
            turnsSinceDifficultyChange++;
            return;
        }
        turnsSinceDifficultyChange = 0;
        EffectiveAiDifficulty = Math.Clamp(EffectiveAiDifficulty + level, 2, 5);
        engine.log?.Invoke($"__AdaptiveAI: Increasing difficulty by {level} effective AI difficulty is {EffectiveAiDifficulty}");
    }

    /// <summary>Plays at the chosen level again.</summary>
    public void ResetEffectiveDifficulty()
    {
        if (EffectiveAiDifficulty == aiLevelDificulty && turnsSinceDifficultyChange != 0) return;
        turnsSinceDifficultyChange = 0;
        EffectiveAiDifficulty = aiLevelDificulty;
        engine.log?.Invoke($"__AdaptiveAI: Resetting effective AI difficulty to {EffectiveAiDifficulty}");
    }

    /// <summary>Called at the break: the log has no listener before.</summary>
    internal void LogStreakAllowed() => engine.log?.Invoke($"__Streak: Consecutive shots allowed: {streakPocketAllowed}");

    /// <summary>Counts a pocketed puck; after too many in a row the next shot is blurred.</summary>
    public void IncrementStreak()
    {
        streakPocketed++;
        engine.log?.Invoke($"__Streak: Incrementing streak | Value is: {streakPocketed}");
    }

    /// <summary>Counts the pucks of a shot of its own.</summary>
    public void CountStreak(Verdict verdict)
    {
        foreach (var outcome in verdict.Outcomes)
        {
            if (outcome is OutcomeType.CoinPottedW or OutcomeType.CoinPottedB or OutcomeType.CoinPottedQ)
                IncrementStreak();
        }
    }

    public void ResetStreak()
    {
        engine.log?.Invoke("__Streak: Resetting");
        streakPocketed = 0;
    }

    StrikerShotData? ChooseShot()
    {
        if (aiData.IsEndGame(PlayerMaxPuck))
            return aiMoveQueen.GetShotData(aiData, aiData.queen, isEndGame: true);

        var shot = aiMoveStraightShot.GetShotData(aiData)
            ?? aiMoveSupporting.GetShotData(aiData)
            ?? aiMoveCutShot.GetShotData(aiData)
            ?? aiMoveRebound.GetShotData(aiData);
        if (shot is null)
            return aiMovePunchShot.GetShotData(aiData) ?? aiMoveNonPockatable.GetShotData(aiData);
        return aiData.queen is { isActive: true } queen && aiData.GetPlayerPocketedCount() >= 1
            ? aiMoveQueen.GetShotData(aiData, queen) ?? shot
            : shot;
    }

    StrikerShotData LevelProbability(StrikerShotData shot)
    {
        var draw = random.Value();
        if (streakPocketed >= streakPocketAllowed)
        {
            draw = Forced;
            engine.log?.Invoke("__Streak: Limit reached, applying randomization");
        }
        engine.log?.Invoke($" [Ai LEVELS] argLevel:   {EffectiveAiDifficulty}");
        var row = setList[EffectiveAiDifficulty];
        if (draw <= row.levelProbablityToApply) return shot;
        if (draw == Forced) row = setList[aiLevelDificulty];
        return shot with { velocity = new(Blur(shot.velocity.x, row), Blur(shot.velocity.y, row)) };
    }

    float Blur(float value, AiSet row) => random.Range(value - row.minLevel, value + row.maxLevel);

    static int Clamp(int level) => Math.Clamp(level, 1, 5);
}
