/*
 * Makes one burst of sparks for each pocket of the engine, in the order of its entity list.
 * BoardView calls Play when a body is pocketed; the burst then places itself over the pocket, goes
 * active and redraws until its time is up, when it hands itself to End to be hidden. Each burst
 * has its own clock, so several pockets can spark at once.
 */
using System.Numerics;
using SkiaSharp;

namespace Strivane.Game;

/// <summary>The sparks that rise from a pocket when a puck has fallen into it.</summary>
public sealed class BoardPockets : Node
{
    readonly Burst[] pockets;

    internal BoardPockets(BoardView board) : base("Net")
    {
        var bodies = board.Engine.entityManager.listEntity.OfType<Pocket>();
        pockets = [.. bodies.Select((pocket, index) => Add(new Burst(board, pocket, index)))];
    }

    /// <param name="index">The pocket's place among the pockets, from 0 to 3.</param>
    public void PlayPocketingParticle(int index) => pockets[index].Play();

    /// <summary>
    /// The pocket must belong to this board's engine: for another one Find gives null and the call
    /// throws.
    /// </summary>
    internal void Play(Pocket pocket) => Array.Find(pockets, burst => burst.Pocket == pocket)!.Play();

    void End(Burst burst)
    {
        // Goes off before the search, or this burst would find itself and the log line would never
        // come.
        burst.Active = false;
        if (!Array.Exists(pockets, static other => other.Active)) App.Log.Info("<color=red>pocket particle completed</color>");
    }

    sealed class Burst : Node
    {
        const int Sparks = 9;
        const float Farthest = 1.7f, Fan = 1.25f, RingTime = 0.45f; // world units, radians to each side, seconds

        static readonly SKPath star = SKPath.ParseSvgPathData(
            "M0-10C.4-2.4 2.4-.4 10 0 2.4.4.4 2.4 0 10-.4 2.4-2.4.4-10 0-2.4-.4-.4-2.4 0-10z")!;

        readonly BoardView board;
        float time;

        public Burst(BoardView board, Pocket pocket, int index) : base("Net" + index)
        {
            this.board = board;
            Pocket = pocket;
            Active = false;
        }

        public Pocket Pocket { get; }

        public void Play()
        {
            // A pocket played again during its burst starts over; nothing is queued.
            time = 0;
            var at = board.ToView(Pocket.ipos);
            var size = 2 * (Farthest + 0.2f) * board.Unit;
            Place = Place.At(at.X, at.Y, size, size);
            Active = true;
        }

        protected override void OnFrame(float frameTime)
        {
            time += frameTime;
            if (time < GameConstants.ANIM_TIME_POCKETINNG_PARTICLE) Redraw();
            else board.Pockets.End(this);
        }

        protected override void Draw(Painter painter)
        {
            var middle = new SKPoint(Width / 2, Height / 2);
            var unit = board.Unit;
            var alpha = painter.Alpha;
            if (time < RingTime)
            {
                var radius = (BoardMeasures.DrawnPocketRadius + 0.25f * Ease.OutCubic(time / RingTime)) * unit;
                painter.Alpha = alpha * (1 - time / RingTime);
                painter.Ring(middle, radius, 3, BoardInk.Spark);
            }
            // Into the board, never over the frame.
            var inwards = -Vector2.Normalize(board.ToView(Pocket.ipos));
            var part = time / GameConstants.ANIM_TIME_POCKETINNG_PARTICLE;
            for (var i = 0; i < Sparks; i++)
            {
                // Each spark has its own way and life, the same each time.
                var side = 2f * i / (Sparks - 1) - 1;
                // As 7 and 9 share no divisor, i * 7 % 9 runs 0, 7, 5, 3, 1, 8, 6, 4, 2, and each
                // spark gets its own luck from 1/9 to 1. With 7 sparks all would be alike.
                var luck = (i * 7 % Sparks + 1f) / Sparks;
                // The least lucky spark lives for 0.6 of the whole time, the luckiest for all of
                // it.
                var life = part / (0.55f + 0.45f * luck);
                if (life >= 1) continue;
                var (sin, cos) = MathF.SinCos(side * Fan);
                var way = (0.45f + (Farthest - 0.45f) * (0.3f + 0.7f * luck) * Ease.OutCubic(life)) * unit;
                var (x, y) = (inwards.X * cos - inwards.Y * sin, inwards.X * sin + inwards.Y * cos);
                painter.Alpha = alpha * (1 - life * life);
                painter.Canvas.Save();
                // The way is reckoned with y upwards, as ToView gives it, but drawn with y
                // downwards; hence the minus.
                painter.Canvas.Translate(middle.X + x * way, middle.Y - y * way);
                painter.Canvas.RotateDegrees(90 * life);
                painter.Canvas.Scale((0.4f + 4 * life * (1 - life)) * (0.6f + 0.8f * luck));
                painter.Shape(star, BoardInk.Spark);
                painter.Canvas.Restore();
            }
            painter.Alpha = alpha;
        }
    }
}
