/*
 * Looks for a second puck on the extended line from pocket through playable puck, then follows
 * that line on to the baseline for the striker's spot. The first chain whose legs are all free is
 * returned, without comparing others.
 */
namespace Strivane.Carrom;

/// <summary>Strikes any puck that lies in line behind a playable one, which then drives that one into the pocket.</summary>
public sealed class AIMoveSupportingShot : IAIMove
{
    // How far the two directions may differ in each component.
    const float Tolerance = 0.04f;

    public StrikerShotData? GetShotData(AIData aiData, Coin? queen = null, bool isEndGame = false)
    {
        foreach (var (pocket, coin) in GeneratePartialShots(aiData))
        {
            var target = coin.ipos;
            var direction = (target - pocket).normalized;
            // Runs over all pucks, not just the valid ones, so an opponent's puck may be the one
            // struck.
            foreach (var support in aiData.pucks)
            {
                var struck = support.ipos;
                // Both directions have length 1, so the tolerance bounds the angle: beside (0,
                // -1), a way with x = 0.03 passes and one with 0.05 doesn't.
                var way = (struck - target).normalized;
                if (support.isActive && support != coin
                    && MathF.Abs(way.x - direction.x) <= Tolerance && MathF.Abs(way.y - direction.y) <= Tolerance
                    && aiData.IsPathValid(target, struck, aiData.puckRadius)
                    && aiData.CrossBaseline(struck, struck + way * 10) is { } start
                    && aiData.IsOnSafePoint(start)
                    && aiData.IsPathValid(start, struck, aiData.strikerRadius))
                {
                    return aiData.Shoot(coin, start, struck, target, pocket);
                }
            }
        }
        return null;
    }

    static IEnumerable<(Vec2 Pocket, Coin Coin)> GeneratePartialShots(AIData aiData) =>
        from pocket in aiData.pocketList
        from coin in aiData.GetValidCoins()
        where aiData.IsPathValid(pocket, coin.ipos, aiData.puckRadius)
        select (pocket, coin);
}
