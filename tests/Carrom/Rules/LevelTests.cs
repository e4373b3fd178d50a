using System.Text.Json;

namespace Strivane.Carrom.Tests;

/// <summary>
/// The trick-shot levels hold only for the standard physics: who changes those, or the engine's rounding, learns it here.
/// </summary>
public class LevelTests
{
    sealed record Level(int levelNo, GameResourcesData[] coinInfo);

    sealed record Stroke(float x, float vx, float vy);

    sealed record Solution(int levelNo, Stroke[] shots);

    [Fact]
    public void Every_level_is_cleared_by_its_solution_without_a_foul()
    {
        var levels = Read<Level>("JsonFile_Challenge_LevelDetail", "challenge");
        var solutions = Read<Solution>("LevelSolutions", "solutions")
            .ToDictionary(solution => solution.levelNo, solution => solution.shots);
        Assert.Equal(120, levels.Length);
        Assert.All(levels, level =>
        {
            var engine = Engine.Load(new() { scene = SceneState.CHALLENGE, coinFormationInfo = level.coinInfo });
            var rules = new ApplyRulesOnPocketed(engine);
            engine.eventData.onPocketed += (_, body) => rules.SetPocketedEntity(body, CarromItemTag.NAN, -1);
            foreach (var shot in solutions[level.levelNo])
            {
                rules.ResestValues(queenFirstPocketRule: false);
                engine.BeginTurn(0);
                engine.SetStrikerPos(shot.x, -BoardMeasures.BaselineDistance);
                engine.ResolveOverlapingOnStrip(out _);
                engine.Shoot(shot.vx, shot.vy);
                engine.UpdateUntil(() => engine.GetCurrentState() != EngineState.InPhysicsLoop);
                rules.RoundPocketed(isPocketed: true);
                rules.CalculateResults(CarromItemTag.NAN);
                Assert.DoesNotContain(OutcomeType.Foul, rules.GetAllOutcomes());
                Assert.Empty(rules.GetAllCoinToPlaceOnFoulEntity(-1));
            }
            Assert.DoesNotContain(engine.GetPucks(), puck => puck.isActive == 1);
        });
    }

    static T[] Read<T>(string table, string key)
    {
        using var text = JsonDocument.Parse(typeof(LevelTests).Assembly.GetManifestResourceStream(table)!);
        return text.RootElement.GetProperty(key).Deserialize<T[]>()!;
    }
}
