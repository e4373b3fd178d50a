/*
 * Looks for the computer's next stroke by casting the ways of striker and puck across the board.
 * The straight, cut and punch searches find at most one shot for each puck, and Choose keeps the
 * cheapest; the plain hits take the first that serves. Results go to curentShotData, so a later
 * success replaces an earlier one. SpotsFor reorders the shared list of spots for each puck.
 */
using System.Numerics;
using Strivane.Carrom.Legacy;

namespace Strivane.Game.Modes.Legacy;

// The kinds of shot. A search that finds nothing leaves the chosen shot as it is.
public sealed partial class SVAI
{
    const float Sharpness = 0.1f, gapOfStrikerCutPosition = 0.05f, punchShotXZ = 5;

    static readonly float[] softerShares = [0.9f, 0.8f, 0.7f, 0.6f, 0.5f];

    /// <summary>
    /// The cost counts the bodies around the puck, so the one that lies freest wins. The queen is
    /// tried only once another shot is found.
    /// </summary>
    void StraightShotPocketToStriker()
    {
        if (Choose(ValidCoins, StraightShotAlgorithm, static shot => shot.coinsInRadius)) QueenShot();
    }

    /// <summary>
    /// The cost is how far the aim lies from the puck's centre, so the fullest hit wins. More
    /// sharpness leaves out the thinnest cuts.
    /// </summary>
    void CutShotStrikerToPocket(float sharpness)
    {
        if (Choose(ValidCoins, coin => FirstCut(coin, sharpness), static shot => shot.cutDistance)) QueenShot();
    }

    void PunchShot()
    {
        var atCushions = ValidCoins.Where(IsValidForPunchShot);
        Choose(atCushions, coin => FirstShotAt(coin, PunchShotAlgorithm), static shot => shot.coinsInRadius);
    }

    /// <summary>Looks for a shot at each puck, and takes the one of the lowest cost.</summary>
    bool Choose(IEnumerable<LegacyCoin> coins, Func<LegacyCoin, StrikerShotData?> search, Func<StrikerShotData, float> cost)
    {
        var candidates = from coin in coins let shot = search(coin) where shot != null select new SelectedCoins(coin, shot);
        var best = candidates.MinBy(candidate => cost(candidate.data));
        if (best == null) return false;
        curentShotData = best.data;
        return true;
    }

    /// <summary>
    /// Spots are tested lazily: the first that yields a shot ends the search, so the order from
    /// SpotsFor decides.
    /// </summary>
    StrikerShotData? FirstShotAt(LegacyCoin coin, Func<LegacyCoin, Vector3, StrikerShotData?> from) =>
        SpotsFor(coin).Select(spot => from(coin, spot)).FirstOrDefault(static shot => shot != null);

    StrikerShotData? FirstCut(LegacyCoin coin, float sharpness) =>
        FirstShotAt(coin, (puck, spot) => CutShotAlgorithm(puck, spot, sharpness));

    StrikerShotData Aimed(Vector3 spot, Vector3 at, float force) =>
        new() { posX = spot.X, angle = CalculateAngle(spot, at), force = force, maxForce = normalStrikeFroce };

    // The line from a pocket through the puck must come to the baseline, with nothing on it.
    StrikerShotData? StraightShotAlgorithm(LegacyCoin coin)
    {
        var puck = coin.position with { Y = BoardFrame.Height };
        var left = new Vec2(-lastPositionOfX, computerZ);
        var right = new Vec2(lastPositionOfX, computerZ);
        foreach (var pocket in listOfPocketPosition)
        {
            var back = Vector3.Normalize(puck - pocket);
            // The line ends 10 units behind the puck. A baseline beyond that, or parallel to it,
            // gives no crossing, and the next pocket is tried.
            var beyond = puck + 10 * back;
            if (Reaches(coin, pocket, puck) == null) continue;
            if (!LineLineIntersection(puck.Flat(), beyond.Flat(), left, right, out var crossing)) continue;
            var spot = BoardFrame.At(crossing.x, crossing.y);
            if (!IsOnSafePoint(spot) || !IsSafeCutReflectionPoint(puck + back * coinDiameter / 2, coin)) continue;
            if (World.SphereCast(puck, strikerDiameter, back, Obstacles, Vector3.Distance(puck, spot)) != null) continue;
            return Pocketing(coin, spot, puck, pocket, factor: 1);
        }
        return null;
    }

    // Sweeps the aim across the puck until the puck would run into a net.
    StrikerShotData? CutShotAlgorithm(LegacyCoin coin, Vector3 spot, float sharpness)
    {
        var puck = coin.position with { Y = BoardFrame.Height };
        var side = Math.Abs(puck.Z) > lastPositionOfX && puck.X > spot.X ? -90 : 90;
        var reach = strikerDiameter + coinDiameter - sharpness;
        var start = CalculatePositionWithDegreeOffsetInDirection(spot, puck, -side, reach);
        var across = CalculatePositionWithDegreeOffsetInDirection(spot, puck, side, reach) - start;
        // The first aim that works is returned, so the side where the sweep starts matters. With a
        // reach of 1 the sweep is 2 long and tries about 41 aims.
        for (var gone = 0f; gone <= across.Length(); gone += gapOfStrikerCutPosition)
        {
            var aim = start + Vector3.Normalize(across) * gone;
            if (Reaches(coin, spot, aim) is not { } hit) continue;
            var run = hit.normal * -0.99f;
            if (!IsSafeCutReflectionPoint(puck + run * coinDiameter / 2, coin)) continue;
            if (World.SphereCast(puck, coinDiameter, run, Obstacles) is not { body: { tag: Tags.Net, position: var pocket } }) continue;
            // A puck sent back to the striker's side in x gets more force: an aim 0.4 off its
            // centre gives 0.4 * 1.1 + 1 = 1.44, otherwise 1.38.
            var cutForce = (spot.X - puck.X) * (pocket.X - puck.X) > 0 ? 1.1f : 0.95f;
            return Pocketing(coin, spot, aim, pocket, Vector3.Distance(aim, puck) * cutForce + 1);
        }
        return null;
    }

    // After a cut the striker keeps most of its speed, and too often runs into a pocket itself. Then the same shot is played softer,
    // if that pockets the same pucks without the striker.
    void EaseCut(StrikerShotData cut)
    {
        var planned = Rehearse(cut.force);
        // Removing the striker's tag also leaves in planned just what a softer stroke has to
        // pocket.
        if (!planned.Remove(Tags.Striker) || planned.Count == 0) return;
        // Shares run from strong to soft, so the least softening wins. If 0.9 still loses the
        // striker but 0.8 gives the planned tags in the same order, 1000 becomes 800. Without a
        // match the factor is 1.
        cut.force *= softerShares.FirstOrDefault(share => Rehearse(share * cut.force).SequenceEqual(planned), 1);

        List<string> Rehearse(float force) => [.. Controller.Try(BoardFrame.At(cut.posX, computerZ), cut.angle, force)];
    }

    StrikerShotData Pocketing(LegacyCoin coin, Vector3 spot, Vector3 aim, Vector3 pocket, float factor)
    {
        // With legs of 4 and 3 and a factor of 1, the force is 3 * 70 + 4 * 90 = 570, unless
        // normalStrikeFroce caps it.
        var shot = Aimed(spot, aim, CalculateForceFromTravelDistance([spot, aim, pocket], factor));
        var puck = coin.position with { Y = BoardFrame.Height };
        shot.pocketDistance = Vector3.Distance(puck, pocket);
        shot.cutDistance = Vector3.Distance(aim, puck);
        shot.coinsInRadius = CountOfCoinInRadius(puck);
        isQueenReadyToPot |= coin.tag == Tags.Queen;
        return shot;
    }

    static bool IsValidForPunchShot(LegacyCoin coin) => Math.Max(Math.Abs(coin.position.X), Math.Abs(coin.position.Z)) >= punchShotXZ;

    // A puck at a cushion is driven along it.
    StrikerShotData? PunchShotAlgorithm(LegacyCoin coin, Vector3 spot)
    {
        var puck = coin.position;
        // The first matching case below counts, so a puck at x 5.1 and z -5.1 is treated as lying
        // at the side. At the other two cushions the aim is shifted towards the striker's spot.
        var beside = Vector3.UnitX * Math.Sign(spot.X - puck.X) * coinDiameter;
        var above = puck + Vector3.UnitZ * 2 * coinDiameter;
        (Vector3 Aim, Vector3 Pocket)? punch = puck switch
        {
            { Z: < 2, X: < -punchShotXZ or > punchShotXZ } => (above, BoardFrame.At(puck.X, -punchShotXZ)),
            { Z: > 4.2f } => Along(puck + 2 * beside, punchShotXZ),
            { Z: < -punchShotXZ } => Along(puck + beside, -punchShotXZ),
            _ => null,
        };
        // The aim lies beside the puck, yet the striker must touch that puck first. The pocket
        // serves only to work out the force.
        if (punch is not var (aim, pocket) || Reaches(coin, spot, aim) == null) return null;
        var shot = Aimed(spot, aim, CalculateForceFromTravelDistance([spot, aim, pocket], 1.5f));
        shot.coinsInRadius = CountOfCoinInRadius(aim);
        return shot;

        (Vector3, Vector3) Along(Vector3 at, float z) => (at, BoardFrame.At(at.X < spot.X ? -punchShotXZ : punchShotXZ, z));
    }

    void NonPockatableCoinShot()
    {
        List<LegacyCoin> coins = [.. ValidCoins.OrderBy(_ => App.Random.NextSingle())];
        if (coins.Count == 0) return;
        // The pucks are shuffled, so the first clear line is a random pick. Failing that, a random
        // puck is hit through whatever lies between; null means that no spot was free.
        var shot = coins.Select(coin => FirstShotAt(coin, HitIfClear)).FirstOrDefault(static shot => shot != null)
            ?? FirstShotAt(coins[App.Random.Next(coins.Count)], Hit);
        if (shot == null) return;
        shot.angle = Draw(shot.angle - 3, shot.angle + 3);
        shot.force = CalculateRandomForce();
        curentShotData = shot;
    }

    StrikerShotData Hit(LegacyCoin coin, Vector3 spot) => Aimed(spot, coin.position, normalStrikeFroce);
    StrikerShotData? HitIfClear(LegacyCoin coin, Vector3 spot) => Reaches(coin, spot, coin.position) == null ? null : Hit(coin, spot);

    void QueenShot()
    {
        if (queenCoin is not { _IsCoinActive: 1 } || !Rules.IsPlayerPotAnyPuck(1)) return;
        var shot = StraightShotAlgorithm(queenCoin);
        // A straight shot at the queen raises this flag in Pocketing, and a raised flag skips the
        // cuts.
        if (!isQueenReadyToPot) shot = FirstCut(queenCoin, Sharpness);
        curentShotData = shot ?? curentShotData;
    }

    /// <summary>
    /// A clear line is preferred, then a hit from the first free spot; with no free spot the chosen
    /// shot stays.
    /// </summary>
    void HitQueenCoin(LegacyCoin queen) =>
        curentShotData = FirstShotAt(queen, HitQueenAlgorithm) ?? FirstShotAt(queen, Hit) ?? curentShotData;

    StrikerShotData? HitQueenAlgorithm(LegacyCoin queen, Vector3 spot) => HitIfClear(queen, spot);
}
