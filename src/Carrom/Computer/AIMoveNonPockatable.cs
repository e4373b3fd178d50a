/*
 * Tries the playable pucks in random order, each from the safe spots of the baseline, and shoots
 * at the first one that the striker would meet before any other.
 */
namespace Strivane.Carrom;

/// <summary>Just hits something playable, with no pocket in view.</summary>
public sealed class AIMoveNonPockatable(RandomSource random) : IAIMove
{
    const float MinForce = 18.6f;

    public StrikerShotData? GetShotData(AIData aiData, Coin? queen = null, bool isEndGame = false)
    {
        // The queen is the sole target only together with isEndGame; otherwise the argument has no
        // effect.
        Coin[] coins = queen is not null && isEndGame ? [queen] : Shuffle(aiData.GetValidCoins());
        var spots = Array.FindAll(aiData.strikerPositions, aiData.IsOnSafePoint);
        if (coins.Length == 0 || spots.Length == 0) return null;

        foreach (var coin in coins)
        {
            foreach (var spot in spots)
            {
                if (aiData.FindsFirst(spot, coin.ipos, aiData.strikerRadius)) return Shoot(spot, coin);
            }
        }
        // No puck can be met first from any safe spot, so a blocked shot is played rather than
        // none.
        return Shoot(spots[0], coins[random.Range(0, coins.Length)]);
    }

    Coin[] Shuffle(IEnumerable<Coin> coins) =>
        [.. coins.Select(coin => (coin, Key: random.Value())).OrderBy(static entry => entry.Key).Select(static entry => entry.coin)];

    StrikerShotData Shoot(Vec2 spot, Coin coin) => new()
    {
        pos = spot,
        velocity = AIUtility.CalculateValocity(spot, coin.ipos, random.Range(MinForce, StrikerShotData.MaxForce)),
    };
}
