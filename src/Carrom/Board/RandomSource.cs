namespace Strivane.Carrom;

/// <summary>A stream of random numbers that depends on its seed alone; a test may override <see cref="Next"/>.</summary>
public class RandomSource(ulong seed)
{
    /// <summary>32 random bits (SplitMix64).</summary>
    public virtual uint Next()
    {
        var bits = seed += 0x9E3779B97F4A7C15;
        bits = (bits ^ bits >> 30) * 0xBF58476D1CE4E5B9;
        bits = (bits ^ bits >> 27) * 0x94D049BB133111EB;
        return (uint)((bits ^ bits >> 31) >> 32);
    }

    /// <summary>From 0 to 1, both included.</summary>
    public float Value() => (Next() >> 8) / (float)0xFFFFFF;

    /// <summary>From <paramref name="min"/> to <paramref name="max"/>, both included.</summary>
    public float Range(float min, float max) => min + (max - min) * Value();

    /// <summary>From <paramref name="min"/> up to, but not including, <paramref name="max"/>.</summary>
    public int Range(int min, int max) => min + (int)(Next() * (ulong)(max - min) >> 32);
}
