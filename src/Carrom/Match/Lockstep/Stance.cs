namespace Strivane.Carrom;

/// <summary>A shooter before his shot: where his striker stands, and how he aims.</summary>
public readonly record struct Stance(Vec2 Spot, StrikerAim Aim)
{
    /// <summary>Seconds between two stances on their way to the watchers.</summary>
    public const float Interval = 0.5f;

    public bool IsFinite => Spot.isFinite && float.IsFinite(Aim.Angle) && float.IsFinite(Aim.Length);

    /// <summary>The stance from which a shot leaves a striker of this power.</summary>
    public static Stance Of(Shot shot, float power)
    {
        var pull = Math.Min(shot.Velocity.magnitude / power, 1) * BoardMeasures.FullPull;
        return new(shot.Spot, new(AIStrikerHandler.GetAimDir(shot.Velocity), pull));
    }
}
