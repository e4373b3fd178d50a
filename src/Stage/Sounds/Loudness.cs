namespace Strivane.Stage;

/// <summary>Keeps many sounds at once from crackling.</summary>
public static class Loudness
{
    /// <summary>Up to this loudness nothing is changed.</summary>
    const float Free = 0.7f;

    /// <summary>Bends samples above <see cref="Free"/> so that they come near 1, the device's end, but never pass it.</summary>
    public static void Soften(Span<float> samples)
    {
        foreach (ref var sample in samples)
        {
            var loud = Math.Abs(sample);
            if (loud <= Free) continue;
            var over = (loud - Free) / (1 - Free);
            sample = MathF.CopySign(Free + (1 - Free) * over / (1 + over), sample);
        }
    }
}
