namespace Strivane.Game;

/// <summary>Tells phones from tablets by the size and density of their screens.</summary>
public static class utilMy
{
    // The densities that screens are sorted into, up to which density each reaches, and how long a phone's longer side
    // is at most, in units of 1/160 inch.
    static readonly (float UpTo, float Dpi, float Phone)[] densities =
    [
        (140, 120, 432),
        (200, 160, 800),
        (280, 240, 1024),
        (float.PositiveInfinity, 320, 960),
    ];

    public static float getStandardisedDPI(float density) => densities.FirstOrDefault(row => density <= row.UpTo).Dpi;

    public static bool isPhone(int width, int height, float density)
    {
        var (_, dpi, phone) = densities.FirstOrDefault(row => density <= row.UpTo);
        return Math.Max(width, height) / (dpi / 160) <= phone;
    }
}
