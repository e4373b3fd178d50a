/*
 * Turns a banner's colour number into ready fills and text colours. Four sets are built once, and
 * InGameNotification looks one up through Of each time it is shown.
 */
using SkiaSharp;

namespace Strivane.Game;

/// <summary>What a match banner is painted with.</summary>
public sealed record BannerColors(Fill Strip, Fill Glow, SKColor Depth, SKColor Message)
{
    public static readonly Fill Line = Fill.Across(Palette.Brass.Fade(0.2f), new(0xffffe6a8), Palette.Brass.Fade(0.2f));

    /// <summary>
    /// Rows stand in the order of InGameNotificationColor, since Of uses the enum value as index:
    /// YELLOW is 3, the last row.
    /// </summary>
    static readonly BannerColors[] all =
    [
        Make(0xff1c2560, 0xff2f3f96, 0xff8fa0ff, 0xff5a6bcb, 0xff0d1440, Palette.OnPlate),
        Make(0xff4a1030, 0xff962340, 0xffff8a98, 0xffc4294a, 0xff4a1030, new(0xffffd3d8)),
        Make(0xff0a3a44, 0xff14737a, 0xff5fe0cc, 0xff25928f, 0xff0a3a44, Palette.OnTeal),
        Make(0xff5a2d12, 0xffb26a1c, 0xffffe08a, 0xffe2a04a, 0xff5a2d12, Palette.Coins),
    ];

    public static BannerColors Of(InGameNotificationColor color) => all[(int)color];

    static BannerColors Make(uint side, uint middle, uint light, uint lightEnd, uint depth, SKColor message)
    {
        var far = new SKColor(side).Fade(0.86f);
        var near = new SKColor(middle).Fade(0.97f);
        // On a strip 1000 wide, the middle colour holds from 180 to 820.
        return new(Fill.Across((0, far), (0.18f, near), (0.82f, near), (1, far)),
            Fill.Glow((0, new SKColor(light).Fade(0.55f)), (1, new SKColor(lightEnd).Fade(0))), new(depth), message);
    }
}
