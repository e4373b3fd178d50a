/*
 * Draws the line from each pocket through a puck back to the baseline and shoots along it if both
 * legs are free. Of the pucks with such a shot, the one with the fewest others close by is played;
 * a given queen is tried alone.
 */
namespace Strivane.Carrom;

/// <summary>Sends a puck straight into a pocket, from where the line through both crosses the baseline.</summary>
public sealed class AIMoveStraightShot : IAIMove
{
    public StrikerShotData? GetShotData(AIData aiData, Coin? queen = null, bool isEndGame = false)
    {
        if (queen is not null) return StraightShotAlgorithm(aiData, queen);
        var shots = aiData.GetValidCoins().Select(coin => StraightShotAlgorithm(aiData, coin)).OfType<StrikerShotData>();
        return shots.MinBy(static shot => shot.coinsInRadius);
    }

    static StrikerShotData? StraightShotAlgorithm(AIData aiData, Coin coin)
    {
        StrikerShotData? found = null;
        var target = coin.ipos;
        foreach (var pocket in aiData.pocketList)
        {
            if (aiData.FindsFirst(pocket, target, aiData.puckRadius)
                && aiData.CrossBaseline(target, target + (target - pocket).normalized * 10) is { } start
                && aiData.IsOnSafePoint(start)
                && aiData.FindsFirst(start, target, aiData.strikerRadius))
            {
                // A later pocket overwrites an earlier one, so the last that passes decides.
                found = aiData.Shoot(coin, start, target, pocket);
            }
        }
        return found;
    }
}
