/*
 * Holds the shared colours as constants of the look, from which buttons, toasts and other nodes
 * take their text, fills and shadows. Flat colours are written alpha first and are all opaque;
 * see-through ones are made from them with Fade. Raised surfaces are gradients listed from the
 * upper edge down, each running from lighter to darker, so that light seems to fall from above.
 */
using SkiaSharp;
using Strivane.Stage;

namespace Strivane.Game;

/// <summary>The colours, gradients and shadows of the look. No screen names a colour of its own.</summary>
public static class Palette
{
    // Text and lines
    public static readonly SKColor Ivory = new(0xfffff3dc);
    public static readonly SKColor Muted = new(0xffb4bdea);
    public static readonly SKColor Hint = new(0xff7f8bc9);
    /// <summary>
    /// Toast writes with this on its Ivory strip, so the two must keep their contrast.
    /// </summary>
    public static readonly SKColor OnIvory = new(0xff2a2f6b);
    public static readonly SKColor OnMarigold = new(0xff4a2204);
    public static readonly SKColor OnPlate = new(0xffd5dcff);
    public static readonly SKColor OnFestive = new(0xffd9c5dd);
    public static readonly SKColor OnWood = new(0xfff0d9c8);
    public static readonly SKColor OnTeal = new(0xffc5f3ea);
    public static readonly SKColor Coins = new(0xffffe3a6);
    public static readonly SKColor Prize = new(0xffffd98a);
    public static readonly SKColor Mint = new(0xff8fe8d8);
    public static readonly SKColor InUseText = new(0xffa8f5e6);
    public static readonly SKColor Alert = new(0xffff9aa8);
    public static readonly SKColor Disabled = new(0xff8c97cf);
    public static readonly SKColor TealLine = new(0xff5fe0cc);
    public static readonly SKColor AmberLine = new(0xffffc24b);
    public static readonly SKColor RubyLine = new(0xffee5a70);
    public static readonly SKColor Brass = new(0xffe2b062);
    public static readonly SKColor BrassLight = new(0xfff0b968);
    public static readonly SKColor GhostLine = new(0xff8f9be0);
    public static readonly SKColor PlateLight = new(0xffc9d2ff);

    // Flat surfaces
    public static readonly SKColor Well = new(0xff111744);
    public static readonly SKColor WellLine = new(0xff5a69c4);
    public static readonly SKColor Night = new(0xff0f1540);
    public static readonly SKColor Plum = new(0xff2a1238);
    public static readonly SKColor Veil = new(0xff070a28);
    public static readonly SKColor Ruby = new(0xffc4294a);
    public static readonly SKColor DarkRuby = new(0xff7d1230);
    /// <summary>
    /// Also the lower end of TealFace, which repeats the number instead of naming this field:
    /// change both together.
    /// </summary>
    public static readonly SKColor Teal = new(0xff1b777b);
    public static readonly SKColor DarkTeal = new(0xff145a60);
    public static readonly SKColor QuietLip = new(0xff1e2760);

    // Raised surfaces
    public static readonly Fill Panel = Fill.Down(new(0xff35438f), new(0xff27316f));
    public static readonly Fill PanelChosen = Fill.Down(new(0xff4a5ab0), new(0xff384690));
    public static readonly Fill PanelLocked = Fill.Down(new(0xff1f2a63), new(0xff182052));
    /// <summary>
    /// Three colours instead of two: the middle one lets the upper part darken at another pace than
    /// the lower.
    /// </summary>
    public static readonly Fill Popup = Fill.Down(new(0xff3c4b9c), new(0xff2c377b), new(0xff232c66));
    public static readonly Fill TabBar = Fill.Down(new(0xff2a3576), new(0xff18204f));
    public static readonly Fill Plate = Fill.Down(new(0xff5a6bcb), new(0xff3f4ea2));
    public static readonly Fill TabPlate = Fill.Down(new(0xff5a6bcb), new(0xff3a4894));
    public static readonly Fill InUse = Fill.Down(new(0xff2a7f8c), new(0xff1c4f74));
    public static readonly Fill TealFace = Fill.Down(new(0xff2fa39c), new(0xff1b777b));
    public static readonly Fill Progress = Fill.Down(new(0xff5fd6c4), new(0xff25928f));
    public static readonly Fill Knob = Fill.Down(new(0xfffffaec), new(0xffe6d2ac));
    /// <summary>
    /// Starts at the same value as Ivory, written out again.
    /// </summary>
    public static readonly Fill Pip = Fill.Down(new(0xfffff3dc), new(0xffe3c48f));
    /// <summary>
    /// Its middle colour equals Ruby, and RibbonTail ends in DarkRuby. A new ruby has to be entered
    /// in those places too.
    /// </summary>
    public static readonly Fill Ribbon = Fill.Down(new(0xffdd4560), new(0xffc4294a), new(0xffa81d3e));
    public static readonly Fill RibbonTail = Fill.Down(new(0xffa11c3b), new(0xff7d1230));

    // Shadows
    static readonly SKColor Shade = new(0xff04061e);
    /// <summary>
    /// Static fields are set in the order they are written, so Shade must stay above these three.
    /// Below them it would still be empty when they fade it. From Low to High each number grows,
    /// the shade's strength from 0.45 to 0.65.
    /// </summary>
    public static readonly Shadow Low = new(1, 4, 5, Shade.Fade(0.45f));
    public static readonly Shadow Middle = new(3, 12, 14, Shade.Fade(0.5f));
    public static readonly Shadow High = new(6, 28, 36, Shade.Fade(0.65f));

    /// <summary>The highlight along the upper edge of a raised surface: it fades to nothing at half height.</summary>
    public static Fill Light(SKColor color, float part) => Fill.Down((0, color.Fade(part)), (0.5f, color.Fade(0)));
}
