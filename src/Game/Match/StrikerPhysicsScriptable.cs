/*
 * Holds the limits for aiming and shooting, with built-in values that SetData overwrites one by
 * one from the configuration. The derived properties are computed on each read, so they follow
 * such a change at once.
 */
namespace Strivane.Game;

/// <summary>How far one may pull, and how hard a pull shoots.</summary>
public sealed class StrikerPhysicsScriptable
{
    public float MinAim = 0.95f;
    public float MaxAim = 1.25f;
    public float MinPower = 28;
    public float MaxPower = 31.5f;
    public float MaxDistanceFromStriker = 2.93f;
    public float MaxDistanceMultiplier = 1;
    public float MinDistanceFromStrikerRequired = 0.4f;
    public float ArrowHeadPosMultiplier = 0.4f;
    public float GodArrowHeadPosMultiplier = 0.4f;

    public float PowerDiff => MaxPower - MinPower;
    public float aimDiff => MaxAim - MinAim;
    /// <summary>
    /// A tenth of the power range: with the built-in values (31.5 - 28) / 10 = 0.35.
    /// </summary>
    public float UnitPower => PowerDiff / 10;
    public float UnitAim => aimDiff / 10;

    /// <summary>Takes what the configuration sets.</summary>
    public void SetData()
    {
        var set = GameManager.Instance.dataManager.appJSONData.striker_settings;
        Take(ref MinAim, set.MinAim);
        Take(ref MaxAim, set.MaxAim);
        Take(ref MinPower, set.MinPower);
        Take(ref MaxPower, set.MaxPower);
        Take(ref MaxDistanceFromStriker, set.MaxDistanceFromStriker);
        Take(ref MinDistanceFromStrikerRequired, set.MinDistanceFromStrikerRequired);
        Take(ref MaxDistanceMultiplier, set.MaxDistanceMultiplier);
        Take(ref ArrowHeadPosMultiplier, set.ArrowHeadPosMultiplier);
        Take(ref GodArrowHeadPosMultiplier, set.GodArrowHeadPosMultiplier);

        // Zero or less keeps the value held now, which after an earlier call may be a configured
        // one. Limits are taken singly: MinPower set to 30 and MaxPower left at 0 give a range of
        // 31.5 - 30 = 1.5.
        static void Take(ref float value, float set) => value = set > 0 ? set : value;
    }
}
