/*
 * Keeps the striker's last 20 drawn positions, newest first, and paints them as a ribbon that
 * narrows and fades towards the oldest. Show only resets the count; the next OnFrame fills the
 * history with the striker's position, then each frame shifts it by one and asks for a redraw.
 * Draw turns the history into a mesh whose triangle indices are built once and shared.
 */
using SkiaSharp;

namespace Strivane.Game;

/// <summary>The glowing trail behind the striker of a shot.</summary>
public sealed class StrikerTrailHandler : Node
{
    const int Joints = 20, Across = 4;
    const float HalfWidth = 0.3f, Core = 0.5f, Opacity = 0.85f; // the width at the striker in world units; how much of it is solid

    static readonly SKColor Red = new(0xffe23c4a), Yellow = new(0xffffcb57);
    static readonly ushort[] triangles = Triangles();

    readonly BoardView board;
    readonly SKPoint[] way = new SKPoint[Joints], mesh = new SKPoint[Across * Joints];
    readonly SKColor[] colors = new SKColor[Across * Joints];
    readonly SKPaint paint = new() { IsAntialias = true };
    SKColor start = Red, end = Yellow;
    /// <summary>
    /// Counts the positions taken since Show, up to Joints; 0 means that way still holds points of
    /// an earlier trail.
    /// </summary>
    int laid;

    internal StrikerTrailHandler(BoardView board) : base("SVStrikerTrail")
    {
        this.board = board;
        Active = false;
    }

    /// <summary>Begins a trail at the striker.</summary>
    public void Show()
    {
        laid = 0;
        Active = true;
    }

    public void Hide() => Active = false;

    /// <summary>Takes the colours of a trail of the shop; an unknown one is red to yellow.</summary>
    public void SetColor(int trailID)
    {
        App.Log.Info($"trailID {trailID}");
        var trail = GameManager.Instance.dataManager.appJSONData.abConfig.trail.Find(trail => trail.id == trailID);
        start = trail == null ? Red : GameUtility.GetColor(trail.sc);
        end = trail == null ? Yellow : GameUtility.GetColor(trail.ec);
    }

    protected override SKRect Reach
    {
        get
        {
            if (laid == 0) return default;
            var bounds = new SKRect(way[0].X, way[0].Y, way[0].X, way[0].Y);
            foreach (var joint in way)
            {
                bounds.Left = Math.Min(bounds.Left, joint.X);
                bounds.Top = Math.Min(bounds.Top, joint.Y);
                bounds.Right = Math.Max(bounds.Right, joint.X);
                bounds.Bottom = Math.Max(bounds.Bottom, joint.Y);
            }
            return SKRect.Inflate(bounds, HalfWidth * board.Unit, HalfWidth * board.Unit);
        }
    }

    protected override void OnFrame(float time)
    {
        var striker = board.Engine.turnHandler.currentStriker;
        var at = board.ToDrawing(striker.drawn);
        // Filling every joint keeps old points from stretching the new trail across the board.
        if (laid == 0) Array.Fill(way, at);
        else if (way[0] == way[^1] && at == way[0]) return;
        laid = Math.Min(Joints, laid + 1);
        Array.Copy(way, 0, way, 1, Joints - 1);
        // A hidden striker repeats the last head, so the tail catches up with it and the trail
        // shrinks away.
        way[0] = striker.isShown ? at : way[1];
        Redraw();
    }

    protected override void Draw(Painter painter)
    {
        // Needs two positions, since laid - 1 divides below.
        if (laid < 2 || way[0] == way[^1]) return;
        for (var joint = 0; joint < Joints; joint++)
        {
            // Runs from 1 at the striker to 0 at the oldest position taken: with laid = 5 it gives
            // 1, 0.75, 0.5, 0.25, 0, and the clamp keeps later joints at 0.
            var part = Math.Max(0, 1 - joint / (laid - 1f));
            var along = way[Math.Max(0, joint - 1)] - way[Math.Min(Joints - 1, joint + 1)];
            var length = along.Length;
            // Joints on one spot have no direction; a zero side folds them to a point instead of
            // dividing by zero.
            var side = length > 0 ? new SKPoint(-along.Y / length, along.X / length) : default;
            var half = HalfWidth * board.Unit * part;
            var color = end.Mix(start, part);
            for (var i = 0; i < Across; i++)
            {
                var sign = i is 0 or 1 ? 1 : -1;
                var solid = i is 1 or 2;
                // Across the ribbon the four corners lie at 1, 0.5, -0.5 and -1 times half; the
                // outer two are transparent, which softens the edges.
                var reach = sign * half * (solid ? Core : 1);
                mesh[Across * joint + i] = new(way[joint].X + side.X * reach, way[joint].Y + side.Y * reach);
                colors[Across * joint + i] = color.Fade(solid ? Opacity * MathF.Sqrt(part) * painter.Alpha : 0);
            }
        }
        // Dst takes the colours of the corners rather than the paint's.
        painter.Canvas.DrawVertices(SKVertexMode.Triangles, mesh, null, colors, SKBlendMode.Dst, triangles, paint);
    }

    protected override void OnDestroy() => paint.Dispose();

    /// <summary>The triangles between the joints.</summary>
    static ushort[] Triangles()
    {
        var corners = new List<ushort>();
        for (var joint = 0; joint < Joints - 1; joint++)
            for (var at = joint * Across; at < (joint + 1) * Across - 1; at++)
                foreach (var corner in (ReadOnlySpan<int>)[at, at + 1, at + Across, at + 1, at + Across + 1, at + Across])
                    corners.Add((ushort)corner);
        return [.. corners];
    }
}
