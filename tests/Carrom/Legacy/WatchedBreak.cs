/*
 * Plays one random break on a BareBoard and sums up whether it came to rest, how long it took,
 * what fell and whether pieces passed through each other. Before each step an event handler stores
 * where the pieces are, and after it AnyWentThrough compares those places with the new ones.
 */
namespace Strivane.Carrom.Legacy;

/// <summary>A full break on rigid bodies, watched step by step; the benchmark plays it too.</summary>
sealed record WatchedBreak(bool Rests, bool WentThrough, float Seconds, int Pocketed)
{
    const int MostSteps = 1500;

    public static WatchedBreak Play(PhysicsContainer physics, RandomSource random)
    {
        var board = new BareBoard(physics, Formations.NinePuck);
        var pieces = board.World.Pieces;
        // Sized once and matched to pieces by index, so pieces must keep their number and order
        // throughout the break.
        var before = new Vec2[pieces.Count];
        var through = false;
        var steps = 1;
        board.World.Stepping += () =>
        {
            for (var i = 0; i < pieces.Count; i++) before[i] = pieces[i].position.Flat();
        };
        var from = BoardFrame.At(random.Range(-BoardMeasures.BaselineReach, BoardMeasures.BaselineReach), -BoardMeasures.BaselineDistance);
        board.Shoot(from, BoardFrame.YawOf(BoardFrame.At(random.Range(-1f, 1f), 0) - from), physics.strikerFirstShotForce);
        for (; board.IsMoving && steps < MostSteps; steps++)
        {
            board.World.Step();
            // The result is kept with |=, since a later clean step must not wipe out an earlier
            // passage.
            through |= AnyWentThrough(pieces, before);
        }
        return new(!board.IsMoving, through, steps * RigidWorld.StepTime, board.Pocketed.Count(piece => piece != board.Striker));
    }

    // Two pieces went through each other if, the one seen from the other, the step led deep into it.
    static bool AnyWentThrough(IReadOnlyList<RigidBody> pieces, Vec2[] before)
    {
        for (var i = 0; i < pieces.Count; i++)
        {
            if (pieces[i].isTrigger) continue;
            var at = pieces[i].position.Flat();
            // A piece touching the cushion has its centre one radius away; half a radius is left
            // for ordinary overlap.
            if (Math.Max(Math.Abs(at.x), Math.Abs(at.y)) > BoardFrame.Cushion - pieces[i].radius / 2) return true;
            for (var k = 0; k < i; k++)
            {
                var was = before[k] - before[i];
                var now = pieces[k].position.Flat() - at;
                var deep = (pieces[i].radius + pieces[k].radius) / 2;
                // Works on the path, not just its end. With radii of 0.25, a piece going from (1,
                // 0) to (-1, 0) as seen from the other ends 1 away, but comes within 0.25 at 0.375
                // of the step.
                if (!pieces[k].isTrigger && CustomCollision.TimeUntilTouch(was, now - was, deep) is >= 0 and <= 1) return true;
            }
        }
        return false;
    }
}
