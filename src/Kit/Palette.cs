/*
 * Holds the shared colours, gradients, button looks and shadows as static readonly fields, set
 * once when the type is initialised. Colours are written as alpha, red, green, blue; Fade derives
 * translucent ones, and the private helpers at the end turn plain numbers into gradients.
 * Initialisers run from top to bottom, and many read a field above them, so a field moved above
 * its source would take an empty value without any error from the compiler. Some shades are
 * written out in several fields, and those don't follow when one of them is changed.
 */
using SkiaSharp;

namespace Strivane.Kit;

/// <summary>The colours, gradients and shadows of the look. No screen names a colour of its own.</summary>
public static class Palette
{
    // Text and lines
    public static readonly SKColor Ivory = new(0xfffff3dc);
    /// <summary>
    /// Tabs that aren't chosen and the text of a notification take this, beside Ivory for the
    /// chosen tab and the title.
    /// </summary>
    public static readonly SKColor Muted = new(0xffb4bdea);
    public static readonly SKColor Hint = new(0xff7f8bc9);
    public static readonly SKColor OnIvory = new(0xff2a2f6b);
    public static readonly SKColor OnMarigold = new(0xff4a2204);
    public static readonly SKColor OnPlate = new(0xffd5dcff);
    public static readonly SKColor OnFestive = new(0xffd9c5dd);
    public static readonly SKColor OnWood = new(0xfff0d9c8);
    public static readonly SKColor OnTeal = new(0xffc5f3ea);
    public static readonly SKColor Coins = new(0xffffe3a6);
    public static readonly SKColor Cash = new(0xffb5f2cf);
    public static readonly SKColor Prize = new(0xffffd98a);
    public static readonly SKColor Mint = new(0xff8fe8d8);
    public static readonly SKColor InUseText = new(0xffa8f5e6);
    public static readonly SKColor Rare = new(0xff9fd0ff);
    public static readonly SKColor Epic = new(0xffffa8d2);
    public static readonly SKColor Alert = new(0xffff9aa8);
    public static readonly SKColor Disabled = new(0xff8c97cf);
    /// <summary>
    /// TealGlow further down is derived from this, so a change here also tints that glow.
    /// </summary>
    public static readonly SKColor TealLine = new(0xff5fe0cc);
    public static readonly SKColor AmberLine = new(0xffffc24b);
    public static readonly SKColor RubyLine = new(0xffee5a70);
    public static readonly SKColor Brass = new(0xffe2b062);
    public static readonly SKColor Cord = new(0xff8a5f2c);
    public static readonly SKColor Pocket = new(0xff05081d);
    public static readonly SKColor BrassLight = new(0xfff0b968);
    /// <summary>
    /// Serves as the line of the Ghost button and as the ring round a notification's avatar; both
    /// change with it.
    /// </summary>
    public static readonly SKColor GhostLine = new(0xff8f9be0);
    public static readonly SKColor PlateLight = new(0xffc9d2ff);

    /// <summary>
    /// Edge light of the tab bar, and of a ModeTile that was given no fill.
    /// </summary>
    public static readonly SKColor PanelLight = SKColors.White.Fade(0.22f);
    public static readonly SKColor BrightLight = SKColors.White.Fade(0.4f);
    /// <summary>
    /// Follows BrassLight, as RibbonLine does, so both have to stay below it. ModeTile takes this
    /// edge for TilePlum alone.
    /// </summary>
    public static readonly SKColor BrassEdge = BrassLight.Fade(0.7f);

    /// <summary>
    /// Edge light of a ModeTile with a fill of its own, unless that is TilePlum.
    /// </summary>
    public static readonly SKColor TileLight = SKColors.White.Fade(0.3f);
    public static readonly SKColor PlateEdge = PlateLight.Fade(0.5f);
    public static readonly SKColor WarmLight = new SKColor(0xffffd9a8).Fade(0.35f);
    public static readonly SKColor NicheLight = new SKColor(0xff9fb0ff).Fade(0.35f);
    public static readonly SKColor NicheShade = new SKColor(0xff7f8fdc).Fade(0.24f);

    public static readonly SKColor Tick = new SKColor(0xff7f8fe0).Fade(0.55f);

    // Flat surfaces
    public static readonly SKColor Well = new(0xff111744);
    /// <summary>
    /// Also colours the dots of the pages that aren't in the middle.
    /// </summary>
    public static readonly SKColor WellLine = new(0xff5a69c4);
    public static readonly SKColor Night = new(0xff0f1540);
    public static readonly SKColor NicheClosed = new(0xff141b4e);
    public static readonly SKColor NicheOpening = new(0xff1e2868);
    public static readonly SKColor PipOff = new(0xff1b0d33);
    /// <summary>
    /// The same shade as the lower end of Panel, written out again; change both to keep a flat part
    /// level with a panel's foot.
    /// </summary>
    public static readonly SKColor PanelBase = new(0xff27316f);
    /// <summary>
    /// This and PopoverBottom repeat the two ends of the Popover gradient, as flat colours.
    /// </summary>
    public static readonly SKColor PopoverTop = new(0xff46569f);
    public static readonly SKColor PopoverBottom = new(0xff232c66);
    public static readonly SKColor OnTick = new(0xff0d3a45);
    public static readonly SKColor Plum = new(0xff2a1238);
    public static readonly SKColor Veil = new(0xff070a28);
    /// <summary>
    /// Ribbon has this shade in its middle and PanelWarning at its top, each as a number of its
    /// own.
    /// </summary>
    public static readonly SKColor Ruby = new(0xffc4294a);
    public static readonly SKColor DarkRuby = new(0xff7d1230);
    public static readonly SKColor Teal = new(0xff1b777b);
    public static readonly SKColor DarkTeal = new(0xff145a60);
    public static readonly SKColor Sunk = new(0xff0f4b55);
    /// <summary>
    /// Read by the Quiet button look below, so it must stay above it.
    /// </summary>
    public static readonly SKColor QuietLip = new(0xff1e2760);

    public static readonly SKColor RibbonShade = new(0xff6d0a24);
    public static readonly SKColor RibbonFold = new(0xff4d0518);
    public static readonly SKColor RibbonLight = new SKColor(0xffffb9c0).Fade(0.55f);
    public static readonly SKColor RibbonLine = BrassLight.Fade(0.65f);

    // Raised surfaces
    public static readonly Fill Panel = Down(0xff35438f, 0xff27316f);
    public static readonly Fill PanelChosen = Down(0xff4a5ab0, 0xff384690);
    public static readonly Fill PanelLocked = Down(0xff1f2a63, 0xff182052);
    public static readonly Fill PanelAway = Down(0xff27326f, 0xff1d2659);
    public static readonly Fill Popup = Down(0xff3c4b9c, 0xff2c377b, 0xff232c66);
    public static readonly Fill Popover = Down(0xff46569f, 0xff2f3b80, 0xff232c66);
    public static readonly Fill TabBar = Down(0xff2a3576, 0xff18204f);
    public static readonly Fill Plate = Down(0xff5a6bcb, 0xff3f4ea2);
    public static readonly Fill TabPlate = Down(0xff5a6bcb, 0xff3a4894);
    public static readonly Fill InUse = Down(0xff2a7f8c, 0xff1c4f74);
    public static readonly Fill TealFace = Down(0xff2fa39c, 0xff1b777b);
    public static readonly Fill Progress = Down(0xff5fd6c4, 0xff25928f);
    public static readonly Fill Knob = Down(0xfffffaec, 0xffe6d2ac);
    public static readonly Fill Pip = Down(0xfffff3dc, 0xffe3c48f);
    /// <summary>
    /// Built directly, since the Slanted helper takes two colours and a fixed slant of 0.5, while
    /// this has three stops, the middle one at 0.55.
    /// </summary>
    public static readonly Fill Festive = Fill.Slanted(1, (0, new(0xff5a2d63)), (0.55f, new(0xff3a1e55)), (1, new(0xff261444)));
    public static readonly Fill Tile = Slanted(0xff3a4a9c, 0xff28326f);
    public static readonly Fill TileBlue = Slanted(0xff5060c4, 0xff2f3a8c);
    /// <summary>
    /// ModeTile compares its fill with this field to choose the brass edge, so a tile that should
    /// have that edge has to be given this very fill.
    /// </summary>
    public static readonly Fill TilePlum = Slanted(0xff5a2d63, 0xff2c1440);
    public static readonly Fill TileTeal = Slanted(0xff238f8d, 0xff125a65);
    public static readonly Fill Ribbon = Down(0xffdd4560, 0xffc4294a, 0xffa81d3e);
    public static readonly Fill RibbonTail = Down(0xffa11c3b, 0xff7d1230);

    // The slices of the wheel, in turn
    public static readonly IReadOnlyList<SKColor> Slices = [new(0xff3d4ca6), new(0xffb8254a), new(0xff177a80)];

    // Players of a match
    public static readonly SKColor Unearned = new SKColor(0xff151b4d).Fade(0.64f);
    public static readonly SKColor WaitingBase = new(0xff1a2255);
    public static readonly SKColor WaitingRing = new(0xff4a59ab);
    public static readonly Fill PanelOnTurn = Down(0xff42529f, 0xff2e3a7c);
    public static readonly Fill PanelWarning = Down(0xffc4294a, 0xff8a1a39);
    /// <summary>
    /// Its lower end repeats WaitingBase, just as Panel's repeats PanelBase.
    /// </summary>
    public static readonly Fill PanelWaiting = Down(0xff232d69, 0xff1a2255);
    public static readonly Fill Rivals = Down(0xff8c3a5c, 0xff4a1c46);
    public static readonly Fill RivalsWaiting = Down(0xff5a2a52, 0xff3a1840);
    public static readonly SKColor OnRivals = new(0xfff0cdd8);
    public static readonly SKColor RivalsRing = new(0xffc4587e);
    public static readonly SKColor PrizeGround = new(0xff2a1238);

    // Buttons
    public static readonly ButtonLook Primary = new(Down(0xffffcb57, 0xfff99a1f), new(0xffb65c0a), OnMarigold, new(0xfffff0c2));
    public static readonly ButtonLook Secondary = new(TealFace, new(0xff0d4a51), Ivory, new(0xffa8efe2));
    public static readonly ButtonLook Quiet = new(Down(0xff4c5cb4, 0xff394790), QuietLip, Ivory, new(0xffb9c4ff));
    public static readonly ButtonLook Danger = new(Down(0xffe04a62, 0xffb32242), new(0xff6e0d29), Ivory, new(0xffffc1c8));
    /// <summary>
    /// Has no ground at all, so what lies behind the button shows through, and its last colour is
    /// transparent too.
    /// </summary>
    public static readonly ButtonLook Ghost = new(null, GhostLine, Ivory, SKColors.Transparent);
    /// <summary>
    /// A flat ground instead of a gradient. The cast makes the number an SKColor first, because C#
    /// doesn't chain two user-defined conversions by itself.
    /// </summary>
    public static readonly ButtonLook Off = new((SKColor)0xff3a4480, new(0xff1c2557), Disabled, SKColors.Transparent);

    // Shadows
    static readonly SKColor Shade = new(0xff04061e);
    /// <summary>
    /// From Low to High each number grows, and the shade with them, from 0.45 over 0.5 to 0.65.
    /// Keep that order when tuning one of them.
    /// </summary>
    public static readonly Shadow Low = new(1, 4, 5, Shade.Fade(0.45f));
    public static readonly Shadow Middle = new(3, 12, 14, Shade.Fade(0.5f));
    public static readonly Shadow High = new(6, 28, 36, Shade.Fade(0.65f));
    public static readonly Shadow Banner = new(0, 0, 30, Shade.Fade(0.4f));

    // Light and shade without edges
    public static readonly Fill LampLight = Fill.Glow((0, new(0x99ffc06a)), (0.35f, new(0x4dd9705a)), (1, new(0x007a3a7a)));
    /// <summary>
    /// The first stop lies at 0.55, so the shade is even up to there and fades out only beyond it.
    /// </summary>
    public static readonly Fill SoftShade = Fill.Glow((0.55f, Shade.Fade(0.55f)), (1, Shade.Fade(0)));
    public static readonly Fill TealGlow = Fill.Glow((0, TealLine.Fade(0.26f)), (1, new SKColor(0xff2a9aa8).Fade(0)));
    public static readonly Fill IntoPlum = Fill.Across((0.12f, Plum), (1, Plum.Fade(0)));
    /// <summary>
    /// Bare stops rather than a Fill, for code that makes its own gradient. The second and third
    /// share one hue, so between 0.32 and 0.68 only the strength falls, from 0.11 to nothing.
    /// </summary>
    public static readonly IReadOnlyList<(float At, SKColor Color)> Rays =
    [
        (0, Prize.Fade(0.24f)),
        (0.32f, new SKColor(0xffffb765).Fade(0.11f)),
        (0.68f, new SKColor(0xffffb765).Fade(0)),
    ];

    /// <summary>
    /// The hues and stops of LampLight, but weaker: 0.5 against 0.6 at the start, and 0.24 against
    /// 0.3 at 0.35. A new hue belongs in both.
    /// </summary>
    public static readonly Fill LampGlow = Fill.Glow(
        (0, new SKColor(0xffffc06a).Fade(0.5f)),
        (0.35f, new SKColor(0xffd9705a).Fade(0.24f)),
        (1, new SKColor(0xff7a3a7a).Fade(0)));

    /// <summary>
    /// Takes plain numbers, which keeps the tables above short. Being methods, these helpers can
    /// stand below the fields that call them.
    /// </summary>
    static Fill Down(uint top, uint bottom) => Fill.Down(new SKColor(top), new SKColor(bottom));
    static Fill Down(uint top, uint middle, uint bottom) => Fill.Down(new SKColor(top), new SKColor(middle), new SKColor(bottom));
    /// <summary>
    /// The two colours always lie at the very ends, 0 and 1; other stops need Fill.Slanted itself.
    /// </summary>
    static Fill Slanted(uint from, uint to) => Fill.Slanted(0.5f, (0, new(from)), (1, new(to)));
}
