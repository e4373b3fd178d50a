using SkiaSharp;

namespace Strivane.Kit;

/// <summary>Soft light on a control: colours grow brighter, black and white stay as they are, so words keep their contrast.</summary>
sealed class Light() : Mark("Light")
{
    static readonly SKPoint End = new(1, 1);
    static readonly SKShader Ivory =
        SKShader.CreateLinearGradient(default, End, [Palette.Ivory.Fade(0.5f), Palette.Ivory.Fade(0.25f)], null, SKShaderTileMode.Clamp);

    readonly SKPaint paint = new() { IsAntialias = true, BlendMode = SKBlendMode.SoftLight, Shader = Ivory };
    readonly SKRoundRect shape = new();

    /// <summary>From 0, dark, to 1.</summary>
    public float Strength
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            Renew();
        }
    }

    protected override void Draw(Painter painter)
    {
        var (box, radius) = Contour;
        if (box.IsEmpty) return;
        paint.Color = SKColors.White.Fade(painter.Alpha * Strength);
        // The gradient covers the square from 0 to 1.
        shape.SetRect(new(0, 0, 1, 1), radius / box.Width, radius / box.Height);
        painter.Canvas.Save();
        painter.Canvas.Translate(box.Left, box.Top);
        painter.Canvas.Scale(box.Width, box.Height);
        painter.Canvas.DrawRoundRect(shape, paint);
        painter.Canvas.Restore();
    }
}
