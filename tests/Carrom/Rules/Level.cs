using System.Text.Json;

namespace Strivane.Carrom.Tests;

/// <summary>A shot: where the striker stands on the baseline, and its velocity.</summary>
sealed record Stroke(float x, float vx, float vy);

/// <summary>A trick shot, and what shots at it come to. The tests and tools/Solutions go by the same.</summary>
/// <param name="star3">The seconds in which it earns three stars.</param>
sealed record Level(int levelNo, GameResourcesData[] coinInfo, int star3)
{
    // Seconds until the striker can be aimed for the first time, and those that a shot's aiming takes.
    const float Opening = 3, Aiming = 1;

    sealed record Stars(int star3);

    sealed record Solution(int levelNo, Stroke[] shots);

    public static Level[] ReadAll() =>
    [
        .. Read<Level>("JsonFile_Challenge_LevelDetail", "challenge")
            .Zip(Read<Stars>("JsonFile_Challenge_LevelStar", "data"), (level, stars) => level with { star3 = stars.star3 }),
    ];

    /// <summary>The stored shots, by the numbers of their levels.</summary>
    public static Dictionary<int, Stroke[]> ReadSolutions() =>
        Read<Solution>("LevelSolutions", "solutions").ToDictionary(solution => solution.levelNo, solution => solution.shots);

    /// <summary>
    /// How many pucks these shots leave on the board. It's all of them if a shot is a foul, brings a puck back, comes after the last
    /// one has fallen, or too late for three stars.
    /// </summary>
    public int LeftBy(IEnumerable<Stroke> shots)
    {
        var match = new SoloMatch(new() { scene = SceneState.CHALLENGE, coinFormationInfo = coinInfo });
        var isClean = true;
        var seconds = Opening;
        match.ShotJudged += verdict => isClean &= verdict.Returned.Length == 0 && !verdict.Outcomes.Contains(OutcomeType.Foul);
        foreach (var shot in shots)
        {
            Pass(MatchPhase.TurnChange);
            match.Engine.SetStrikerPos(shot.x, -BoardMeasures.BaselineDistance);
            isClean &= match.Shoot(new(shot.vx, shot.vy));
            seconds += Aiming;
            Pass(MatchPhase.Rolling);
        }
        return isClean && seconds <= star3 ? match.Goal.Count - match.Earned.Count : coinInfo.Length;

        void Pass(MatchPhase phase)
        {
            const float step = CustomPhysics.FixedTimeStamp;
            for (; match.Phase == phase && seconds <= star3; seconds += step) match.Update(step);
        }
    }

    static T[] Read<T>(string table, string key)
    {
        using var text = JsonDocument.Parse(typeof(Level).Assembly.GetManifestResourceStream(table)!);
        return text.RootElement.GetProperty(key).Deserialize<T[]>()!;
    }
}
