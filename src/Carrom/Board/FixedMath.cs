namespace Strivane.Carrom;

/// <summary>The mathematics that system libraries may round differently, or define differently.</summary>
public static class FixedMath
{
    /// <summary>-1 below zero, otherwise +1, also for 0.</summary>
    public static int Sign(float value) => value < 0 ? -1 : 1;

    /// <summary>The arc cosine, made of operations that IEEE 754 rounds alike everywhere.</summary>
    public static double Acos(double cosine) => cosine <= -1 ? Math.PI : 2 * Atan(Math.Sqrt((1 - cosine) / (1 + cosine)));

    static double Atan(double tangent)
    {
        // Halving the angle three times brings any tangent below 0.2, where the series settles fast.
        for (var i = 0; i < 3; i++)
            tangent /= 1 + Math.Sqrt(1 + tangent * tangent);
        var square = tangent * tangent;
        var sum = 0.0;
        for (var n = 23; n >= 1; n -= 2)
            sum = 1.0 / n - square * sum;
        return 8 * tangent * sum;
    }
}
