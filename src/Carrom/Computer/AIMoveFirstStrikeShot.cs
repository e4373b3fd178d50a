namespace Strivane.Carrom;

/// <summary>
/// A break at full speed from an end of the baseline, chosen by lot.
/// <see cref="AI"/> doesn't use it: its break is a shot like any other.
/// </summary>
public sealed class AIMoveFirstStrikeShot(RandomSource random) : IAIMove
{
    public StrikerShotData? GetShotData(AIData aiData, Coin? queen = null, bool isEndGame = false)
    {
        var variant = random.Range(1, 5);
        var spot = variant % 2 == 1 ? aiData.baseline.Start : aiData.baseline.End;
        if (variant > 2) return FirstReboundShot(aiData, spot);
        return aiData.IsClearOfPucks(spot) ? Shoot(spot, Vec2.zero) : null;
    }

    // Past the formation and back into it from the far cushion; not from a baseline at the side.
    static StrikerShotData? FirstReboundShot(AIData aiData, Vec2 strikerPos) =>
        aiData.baseline.Start.y == aiData.baseline.End.y ? Shoot(strikerPos, new(0.75f * strikerPos.x, 0)) : null;

    static StrikerShotData Shoot(Vec2 spot, Vec2 aim) => new()
    {
        pos = spot,
        velocity = AIUtility.CalculateValocity(spot, aim, StrikerShotData.MaxForce),
    };
}
