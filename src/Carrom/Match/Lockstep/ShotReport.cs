namespace Strivane.Carrom;

/// <summary>What the shooter tells the referee when his pieces rest.</summary>
/// <param name="Events">What fell, in the order of falling; the striker is <see cref="TurnRecord.StrikerId"/>.</param>
/// <param name="FreeSpots">Where pucks could come back.</param>
public sealed record ShotReport(int TurnNo, Shot Shot, GameResourcesData[] Pucks, int[] Events, IReadOnlyList<Vec2> FreeSpots);
