namespace Strivane.Carrom;

/// <summary>Hits a puck that lies at a cushion, more fully than a cut does.</summary>
public sealed class AIMovePunchShot : AIMoveCutShot
{
    protected override bool IsInReach(bool isAtCushion) => isAtCushion;

    protected override float ContactDistance(AIData aiData) => aiData.puckRadius + aiData.strikerRadius / 1.2f;

    protected override float MaxDistance(AIData aiData) => float.PositiveInfinity;

    protected override Vec2 Strengthen(Vec2 velocity) => velocity;
}
