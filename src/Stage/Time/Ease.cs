/*
 * Bends the progress of a movement. Only the In curves are formulas: an Out curve is its In curve
 * turned by 180 degrees, and Both joins the two halves for InOut, so a change to an In curve
 * changes its relatives.
 */
namespace Strivane.Stage;

/// <summary>How a movement spreads over its time: from 0 at the start to 1 at the end. Any function of that kind will do.</summary>
public static class Ease
{
    const float Overshoot = 1.70158f;

    public static float Linear(float t) => t;
    public static float InQuad(float t) => t * t;
    public static float InCubic(float t) => t * t * t;
    public static float InSine(float t) => 1 - MathF.Cos(t * MathF.PI / 2);
    /// <summary>
    /// The power is still about 0.001 at 0, so the start is set by hand.
    /// </summary>
    public static float InExpo(float t) => t switch
    {
        <= 0 => 0,
        >= 1 => 1,
        _ => MathF.Pow(2, 10 * (t - 1)),
    };

    /// <summary>
    /// Dips below 0 first: 0.5 gives about -0.088.
    /// </summary>
    public static float InBack(float t) => t * t * ((Overshoot + 1) * t - Overshoot);

    public static float OutQuad(float t) => 1 - InQuad(1 - t);
    public static float OutCubic(float t) => 1 - InCubic(1 - t);
    public static float OutSine(float t) => 1 - InSine(1 - t);
    public static float OutExpo(float t) => 1 - InExpo(1 - t);
    public static float OutBack(float t) => 1 - InBack(1 - t);

    public static float InOutQuad(float t) => Both(InQuad, t);
    public static float InOutCubic(float t) => Both(InCubic, t);
    public static float InOutSine(float t) => Both(InSine, t);
    public static float InOutExpo(float t) => Both(InExpo, t);

    public static float Default(float t) => OutQuad(t);

    /// <summary>
    /// InQuad at 0.75 gives 1 - 0.25 / 2 = 0.875.
    /// </summary>
    static float Both(Func<float, float> into, float t) => t < 0.5f ? into(2 * t) / 2 : 1 - into(2 - 2 * t) / 2;
}
