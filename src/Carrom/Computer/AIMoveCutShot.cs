/*
 * Aims the striker at the point behind a puck from which the hit sends it to a pocket. For each
 * playable puck, CutShotAlgorithm tries the pockets, nearest first, and the spots of the baseline,
 * and keeps the smallest cut angle it meets. The first puck that yields a shot ends the search.
 * The overridable members set which pucks count, how full the hit is, and its reach and strength,
 * so a derived class shares the search.
 */
namespace Strivane.Carrom;

/// <summary>Hits a puck off its centre so that it leaves towards a pocket, from any spot of the baseline.</summary>
public class AIMoveCutShot : IAIMove
{
    const float MaxCut = 80, ThinCut = 50, MaxThinRatio = 1.25f, StrikerEffort = 1.25f;

    // Pucks at a cushion are left to the punch.
    protected virtual bool IsInReach(bool isAtCushion) => !isAtCushion;

    /// <summary>
    /// At the sum of the radii both circles just touch, so the contact point is the striker's
    /// centre at impact.
    /// </summary>
    protected virtual float ContactDistance(AIData aiData) => aiData.puckRadius + aiData.strikerRadius;

    protected virtual float MaxDistance(AIData aiData) => Vec2.Distance(aiData.pocketList[0], aiData.pocketList[2]);

    // A cut too weak to arrive is doubled.
    protected virtual Vec2 Strengthen(Vec2 velocity) => MathF.Abs(velocity.x) < 2 && MathF.Abs(velocity.y) < 2 ? velocity * 2 : velocity;

    public StrikerShotData? GetShotData(AIData aiData, Coin? queen = null, bool isEndGame = false)
    {
        foreach (var coin in aiData.GetValidCoins())
        {
            if (queen is not null && coin != queen) continue;
            if (!IsInReach(aiData.IsAtCushion(coin))) continue;
            var shot = CutShotAlgorithm(aiData, coin.ipos);
            if (shot is not null) return shot;
        }
        return null;
    }

    StrikerShotData? CutShotAlgorithm(AIData aiData, Vec2 coin)
    {
        StrikerShotData? best = null;
        foreach (var pocket in aiData.pocketList.OrderBy(pocket => Vec2.Distance(pocket, coin)))
        {
            if (!aiData.FindsFirst(pocket, coin, aiData.puckRadius)) continue;

            var direction = (pocket - coin).normalized;
            var contact = coin - direction * ContactDistance(aiData);
            var coinEffort = Vec2.Distance(pocket, coin) * aiData.puckFriction;

            var spots = aiData.strikerPositions;
            // Starts at the end with the smaller cut, so that the break below can stop once the
            // angle grows.
            var isForwards = Vec2.Angle(contact - spots[0], direction) <= Vec2.Angle(contact - spots[^1], direction);
            for (var i = 0; i < spots.Length; i++)
            {
                var spot = spots[isForwards ? i : spots.Length - 1 - i];
                var way = Vec2.Distance(spot, contact);
                if (way + Vec2.Distance(pocket, coin) > MaxDistance(aiData)) continue;

                var cut = Vec2.Angle(contact - spot, direction);
                // The best shot is kept across pockets: after a cut of 20 degrees, a farther
                // pocket is left at its first measured spot above 20. While there is none, the
                // comparison with null is false.
                if (cut > MaxCut || best?.cutDistance < cut) break;

                var strikerEffort = way * aiData.strikerFriction * StrikerEffort;
                if (cut > ThinCut && coinEffort / strikerEffort > MaxThinRatio) continue;
                if (!aiData.IsOnSafePoint(spot)) continue;
                if (aiData.Cast(spot, (contact - spot).normalized, aiData.strikerRadius) is { } met && met != coin) continue;

                var effort = Math.Max(strikerEffort, aiData.GetSpeedToRun(way)) + coinEffort;
                // A thinner cut passes on less speed, so the effort is raised with the angle: by
                // half at 45 degrees.
                var speed = Math.Clamp(effort * (1 + cut / 90), 0, StrikerShotData.MaxForce);
                best = new() { pos = spot, velocity = Strengthen((contact - spot).normalized * speed), cutDistance = cut };
            }
        }
        return best;
    }
}
