using System.Numerics;

namespace Strivane.Game;

/// <summary>
/// How panels and popups, which all fill the screen, come and go. Each takes over from the one before, wherever that has got to.
/// </summary>
static class Motion
{
    const float Smaller = 0.7f;

    public static readonly Vector2 Aside = new(-60, 0), Down = new(0, -60);

    extension(Node node)
    {
        /// <summary>Comes in from a little way off.</summary>
        public Tween SlideIn(float seconds, Vector2 way)
        {
            node.ScaleTo(1, 0);
            node.X = -way.X;
            node.Y = -way.Y;
            node.Alpha = 0;
            node.MoveTo(0, 0, seconds, Ease.OutCubic);
            return node.FadeTo(1, seconds);
        }

        public Tween SlideOut(float seconds, Vector2 way)
        {
            node.MoveTo(way.X, way.Y, seconds, Ease.InQuad);
            return node.FadeTo(0, seconds);
        }

        public Tween PopIn(float seconds)
        {
            node.MoveTo(0, 0, 0);
            node.Alpha = 0;
            node.FadeTo(1, seconds / 2);
            return node.ScaleTo(Smaller, 1, seconds, Ease.OutBack);
        }

        public Tween PopOut(float seconds)
        {
            node.FadeTo(0, seconds, Ease.InQuad);
            return node.ScaleTo(Smaller, seconds, Ease.InBack);
        }
    }
}
