using SkiaSharp;

namespace Strivane.Stage;

static class Skia
{
    static Skia() => SKGraphics.Init();

    /// <summary>Before anything is drawn: without it Skia passes over the processor's wide instructions, and takes twice as long.</summary>
    public static void Prepare() { }
}
