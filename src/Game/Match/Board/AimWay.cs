/*
 * Turns a shot's direction into dots and an optional ring. Show asks AimPath.Foretell for the way,
 * fills the dots through Lay, then measures the bounds and asks for a redraw; Draw only paints
 * what is held. Distances along the way are in world units, while the stored dots, ring and bounds
 * are in the drawing's.
 */
using SkiaSharp;

namespace Strivane.Game;

/// <summary>The way of a shot as dots on the wood, with a ring where the striker will touch.</summary>
sealed class AimWay(BoardView board) : Node("Way")
{
    // World units.
    const float Spacing = 0.248f, FirstDot = 0.04f, BeforeRing = 0.44f, AfterPuck = 0.43f, AfterWall = 0.5f, Beyond = 2;

    readonly List<(SKPoint At, float Size, float Alpha)> dots = new(64);
    SKRect bounds;
    SKPoint? ring;

    public int Dots => dots.Count;

    /// <param name="tip">From the striker to the arrow's tip.</param>
    /// <param name="length">How far the dots lead.</param>
    /// <param name="all">The whole way, and that of what is hit.</param>
    public void Show(Vec2 direction, float tip, float length, bool all)
    {
        dots.Clear();
        var from = board.Engine.turnHandler.currentStriker.ipos;
        var path = AimPath.Foretell(board.Engine, from, direction);
        var way = Vec2.Distance(from, path.Contact);
        // Unless all is set, the ring shows only when the dots come close enough to it. With a tip
        // of 0.5 and a length of 1 they lead to 1.5, so a contact up to 2.188 away gets a ring. At
        // 2.1 the dots run on to 1.66 at full strength; at 2.5 they stop at 1.5 and fade to 0.35.
        ring = all || way - BeforeRing - Spacing <= tip + length ? board.ToDrawing(path.Contact) : null;
        var end = ring == null ? tip + length : way - BeforeRing;
        var lastAlpha = ring == null ? 0.35f : 1;
        Lay(from, direction, tip + FirstDot, end, 5.5f, 5.5f, 1, lastAlpha);
        var isLesson = board.Engine.settings.scene == SceneState.TUTORIAL;
        // A lesson shows nothing beyond a wall, and half the way beyond a puck: 5 dots rather than
        // 9.
        if (all && (path.IsPuck || !isLesson))
        {
            var first = path.IsPuck ? AfterPuck : AfterWall;
            var beyond = isLesson ? Beyond / 2 : Beyond;
            Lay(path.Next, path.Direction, first, first + beyond, 5, 3, 0.95f, 0.15f);
        }
        Measure();
        Redraw();
    }

    public void Hide()
    {
        dots.Clear();
        ring = null;
        bounds = default;
        Redraw();
    }

    protected override SKRect Reach => bounds;

    protected override void Draw(Painter painter)
    {
        var alpha = painter.Alpha;
        // The shades go down before the dots, so that none darkens a neighbouring dot.
        foreach (var dot in dots)
        {
            painter.Alpha = alpha * dot.Alpha;
            painter.Disc(new(dot.At.X + 1, dot.At.Y + 2.5f), dot.Size + 1, BoardInk.DotShade);
        }
        foreach (var dot in dots)
        {
            painter.Alpha = alpha * dot.Alpha;
            painter.Disc(dot.At, dot.Size, BoardInk.Dot);
        }
        painter.Alpha = alpha;
        if (ring is not { } middle) return;
        var radius = BoardMeasures.StrikerRadius * board.Unit;
        painter.Disc(middle, radius, BoardInk.Ghost);
        painter.Ring(middle, radius + 3, 6, BoardInk.GhostShade);
        painter.Ring(middle, radius + 1.5f, 3, BoardInk.GhostRim);
    }

    void Lay(Vec2 from, Vec2 direction, float start, float end, float size, float lastSize, float alpha, float lastAlpha)
    {
        // The cast drops the fraction: 0.43 to 2.43 gives 8 steps and so 9 dots. It also turns a
        // slightly negative span into 0, thus one dot, which is why the loop checks start against
        // end as well.
        var count = (int)((end - start) / Spacing) + 1;
        for (var i = 0; i < count && start <= end; i++)
        {
            // A lone dot would divide 0 by 0 here, so it takes the first size and strength.
            var part = count == 1 ? 0 : i / (count - 1f);
            var at = board.ToDrawing(from + direction * (start + i * Spacing));
            dots.Add((at, size + (lastSize - size) * part, alpha + (lastAlpha - alpha) * part));
        }
    }

    void Measure()
    {
        // Covers the largest dot: 5.5, plus 1 for its shade and 2.5 for the shade's drop, makes 9.
        const float margin = 10;
        bounds = default;
        foreach (var dot in dots) Include(dot.At, margin);
        if (ring is { } middle) Include(middle, BoardMeasures.StrikerRadius * board.Unit + margin);

        void Include(SKPoint point, float reach)
        {
            // Empty bounds are replaced rather than joined, or they would stretch to the origin.
            var around = new SKRect(point.X - reach, point.Y - reach, point.X + reach, point.Y + reach);
            bounds = bounds.IsEmpty ? around : SKRect.Union(bounds, around);
        }
    }
}
