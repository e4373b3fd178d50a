/*
 * Puts a line, a trail, a flip book, a cooldown and petals on one screen, with a circling puck
 * that gives the trail something to follow; Gallery lets it play for 1.5 seconds before the
 * picture is taken.
 */
using System.Numerics;

namespace Strivane.Game;

/// <summary>The effects, in the middle of their movement.</summary>
static class EffectPreviews
{
    [Preview("kit-effects", After = 1.5f)]
    static Node Effects()
    {
        var screen = new Node("Effects");
        screen.Add(new Background());
        screen.Add(new Line("Line")
        {
            Points = [new(140, 300), new(400, 700), new(900, 500)],
            From = Palette.TealLine,
            To = Palette.RubyLine,
            WidthFrom = 4,
            WidthTo = 24,
        });
        var puck = screen.Add(new Runner());
        // Inserted at the puck's own index, the trail comes before the puck among the screen's
        // children, although the puck had to be built first.
        screen.Insert(puck.Index, new Trail("Trail", puck)
        {
            To = Palette.AmberLine,
            From = Palette.AmberLine.WithAlpha(0),
            WidthTo = 60,
            Lasts = 0.6f,
        });
        screen.Add(new FlipBook("FlipBook", "star-empty", "star-full") { PicturesPerSecond = 2, Place = Place.At(0, 300, 200, 200) });
        screen.Add(new Image("Cooldown")
        {
            Picture = "power-powder",
            Amount = 0.7f,
            Uncover = Uncover.Clockwise,
            Place = Place.At(300, 300, 200, 200),
        });
        screen.Add(new Petals());
        return screen;
    }

    /// <summary>Runs in a circle.</summary>
    sealed class Runner : Image
    {
        public Runner() : base("Runner")
        {
            Picture = "puck-white";
            Place = Place.At(0, 0, 80, 80);
        }

        protected override void OnFrame(float time)
        {
            // Four radians a second make a round in about 1.57 seconds, on a radius of 260 around
            // (0, -100); at time 0 the puck is at (260, -100).
            var at = new Vector2((float)Math.Cos(App.Time * 4), (float)Math.Sin(App.Time * 4)) * 260;
            X = at.X;
            Y = at.Y - 100;
        }
    }
}
