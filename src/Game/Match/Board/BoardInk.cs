using SkiaSharp;

namespace Strivane.Game;

/// <summary>The colours of what is drawn on the wood.</summary>
static class BoardInk
{
    const int Steps = 32;

    public static readonly SKColor Ivory = new(0xfffffaf0);
    static readonly SKColor Brown = new(0xff3a1508);
    static readonly SKColor Gold = new(0xffffc24b);
    static readonly SKColor Evening = new(0xff120a34);

    public static readonly Fill Dot = Ivory;
    public static readonly Fill DotShade = Brown.Fade(0.55f);
    public static readonly Fill Ghost = Ivory.Fade(0.22f);
    public static readonly Fill GhostRim = Ivory;
    public static readonly Fill GhostShade = Brown.Fade(0.45f);
    public static readonly Fill Ring = Ivory.Fade(0.2f);
    public static readonly Fill RingRim = Ivory.Fade(0.9f);
    public static readonly Fill ArrowShade = Brown.Fade(0.5f);

    /// <summary>Lamp light round the board, and the shadow that the board throws.</summary>
    public static readonly Fill Lamp = Fill.Glow((0, Light(0xfff2a070, 0.42f)), (0.6f, Light(0xffb8607a, 0.2f)), (1, Light(0xff7a4a9a, 0)));
    public static readonly Shadow BoardShadow = new(0, 29, 30, Light(0xff03041a, 0.75f));

    /// <summary>Evening over the board while the formation is turned; it leaves the middle light.</summary>
    public static readonly Fill Dusk = Fill.Glow((0.43f, Evening.Fade(0)), (0.78f, Evening.Fade(0.42f)), (1, Evening.Fade(0.57f)));
    public static readonly Fill Dial = Brown.Fade(0.5f);
    public static readonly Fill DialRim = Ivory.Fade(0.75f);
    public static readonly Fill Goal = new SKColor(0xff2fc98c);
    public static readonly Fill GoalGlow = Fill.Glow(
        (0.34f, Light(0xff7dffe0, 0)),
        (0.48f, Light(0xff7dffe0, 0.95f)),
        (1, Light(0xff3fe0c5, 0)));
    public static readonly Fill HintShade = Light(0xff2a0f05, 0.6f);

    /// <summary>Light that runs over a puck, and what surrounds the queen while she must be covered.</summary>
    public static readonly Fill Shine = Fill.Across(Gold.Fade(0), Gold.Fade(0.8f), new(0xf0ffffff), Gold.Fade(0.8f), Gold.Fade(0));
    public static readonly Fill QueenGlow = Fill.Glow(
        (0.45f, Light(0xffffd98a, 0.95f)),
        (0.62f, Light(0xffff8a5c, 0.5f)),
        (1, Light(0xffff5a70, 0)));

    /// <summary>The dark of a pocket, and the sparks from it.</summary>
    public static readonly Fill Depth = new SKColor(0xff1a0a08);
    public static readonly Fill Spark = new SKColor(0xfffff1b8);

    static readonly (SKColor Tip, SKColor Tail)[] powers =
    [
        (new(0xff2fb8a0), new(0xffd2f6ea)),
        (new(0xffffb02e), new(0xffffe9a8)),
        (new(0xffe23c4a), new(0xffffc9a0)),
    ];

    static readonly Fill[] arrows = [.. Enumerable.Range(0, Steps + 1).Select(static step => ArrowAt(step / (float)Steps))];

    /// <summary>The arrow's colours: from teal over marigold at half the power to ruby.</summary>
    public static Fill Arrow(float power) => arrows[(int)(Math.Clamp(power, 0, 1) * Steps)];

    static Fill ArrowAt(float power) => Fill.Down(Power(power, tail: false), Power(power, tail: true));

    static SKColor Power(float power, bool tail)
    {
        var first = power < 0.5f ? 0 : 1;
        var part = power * 2 - first;
        var from = powers[first];
        var to = powers[first + 1];
        return tail ? from.Tail.Mix(to.Tail, part) : from.Tip.Mix(to.Tip, part);
    }

    static SKColor Light(uint color, float opacity) => new SKColor(color).Fade(opacity);
}
