using System.Numerics;
using SkiaSharp;

namespace Strivane.Stage;

/// <summary>A line through any points, its colour and width running from the first to the last. Points count from the node's lower left corner.</summary>
public class Line(string name = "") : Node(name)
{
    Vector2[] points = [];

    public IReadOnlyList<Vector2> Points
    {
        get => points;
        set
        {
            points = [.. value];
            Redraw();
        }
    }

    public SKColor From { get; set => Change(ref field, value); } = SKColors.White;
    public SKColor To { get; set => Change(ref field, value); } = SKColors.White;
    public float WidthFrom { get; set => Change(ref field, value); } = 4;
    public float WidthTo { get; set => Change(ref field, value); } = 4;

    protected override SKRect Reach
    {
        get
        {
            if (points.Length == 0) return SKRect.Empty;
            var (least, most) = (points.Aggregate(Vector2.Min), points.Aggregate(Vector2.Max));
            var half = Math.Max(WidthFrom, WidthTo) / 2;
            return new(least.X - half, Height - most.Y - half, most.X + half, Height - least.Y + half);
        }
    }

    protected override void Draw(Painter painter)
    {
        var length = 0f;
        for (var i = 1; i < points.Length; i++) length += Vector2.Distance(points[i - 1], points[i]);
        if (length <= 0) return;
        // Round ends would show where translucent pieces overlap.
        var cap = From.Alpha == 255 && To.Alpha == 255 && painter.Alpha == 1 ? SKStrokeCap.Round : SKStrokeCap.Butt;
        using var paint = new SKPaint { IsAntialias = true, IsStroke = true, StrokeCap = cap };
        var at = 0f;
        for (var i = 1; i < points.Length; i++)
        {
            var step = Vector2.Distance(points[i - 1], points[i]);
            var middle = (at + step / 2) / length;
            paint.StrokeWidth = WidthFrom + (WidthTo - WidthFrom) * middle;
            using var shader = From == To ? null : SKShader.CreateLinearGradient(Drawn(points[i - 1]), Drawn(points[i]),
                [Mixed(at / length).Fade(painter.Alpha), Mixed((at + step) / length).Fade(painter.Alpha)], SKShaderTileMode.Clamp);
            paint.Shader = shader;
            paint.Color = From.Fade(painter.Alpha);
            painter.Canvas.DrawLine(Drawn(points[i - 1]), Drawn(points[i]), paint);
            at += step;
        }
    }

    SKPoint Drawn(Vector2 point) => new(point.X, Height - point.Y);

    SKColor Mixed(float share)
    {
        byte Mix(byte from, byte to) => (byte)MathF.Round(from + (to - from) * Math.Clamp(share, 0, 1));
        return new(Mix(From.Red, To.Red), Mix(From.Green, To.Green), Mix(From.Blue, To.Blue), Mix(From.Alpha, To.Alpha));
    }
}
