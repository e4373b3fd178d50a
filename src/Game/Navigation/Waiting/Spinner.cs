/*
 * Draws a round well with an arc of light circling a still striker. Each frame asks for a redraw,
 * and the angle comes from App.Time alone.
 */
using SkiaSharp;

namespace Strivane.Game;

/// <summary>Something is under way: light runs round the striker.</summary>
public sealed class Spinner : Node
{
    const float RoundTime = 1.2f, Light = 100;

    public Spinner(string name) : base(name)
    {
        Place = Place.At(0, 0, 200, 200);
        Add(new Image("Striker") { Picture = "striker-marigold", Place = Place.At(0, 0, 112, 112) });
    }

    protected override void OnFrame(float time) => Redraw();

    protected override void Draw(Painter painter)
    {
        var box = new SKRect(0, 0, Width, Height);
        painter.Box(box, Width / 2, Palette.Well);
        // The remainder is the part of the round done: at 1.5 seconds, 1.25 rounds leave 0.25,
        // which is 90 degrees.
        painter.Arc(SKRect.Inflate(box, -10, -10), 9, (float)(App.Time / RoundTime % 1) * 360, Light, Palette.TealLine);
    }
}
