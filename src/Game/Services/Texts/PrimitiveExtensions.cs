namespace Strivane.Game;

/// <summary>Small sums on plain numbers.</summary>
public static class PrimitiveExtensions
{
    /// <summary>A tie goes to the even neighbour.</summary>
    public static float RoundDecimalPlaces(this float value, int decimals) => MathF.Round(value, decimals, MidpointRounding.ToEven);
}
