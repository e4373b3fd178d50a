using SkiaSharp;

namespace Strivane.Game;

/// <summary>A veil over all but one thing, which a hint is about. It takes every tap.</summary>
public class Spotlight(string name, Node target) : Button(name)
{
    const float Margin = 12, Corner = 52;

    SKRect hole;

    /// <summary>Words that stand below the lit thing.</summary>
    public SpeechBubble? Words { get; init => field = Add(value!); }

    protected override void OnShow()
    {
        Alpha = 0;
        FadeTo(1, 0.2f);
        Follow();
    }

    // The window may change its shape meanwhile, and the screen may still be sliding in.
    protected override void OnFrame(float time) => Follow();

    protected override void Draw(Painter painter)
    {
        using var veil = new SKPathBuilder { FillType = SKPathFillType.EvenOdd };
        veil.AddRect(new(0, 0, Width, Height));
        veil.AddRoundRect(hole, Corner, Corner);
        using var shape = veil.Detach();
        painter.Shape(shape, Palette.Veil.Fade(0.74f));
        painter.Frame(hole, Corner, 4, Palette.TealLine);
    }

    void Follow()
    {
        var right = target.Width / 2 + Margin;
        var top = target.Height / 2 + Margin;
        var from = ToLocal(target.ToCanvas(new(-right, top)));
        var to = ToLocal(target.ToCanvas(new(right, -top)));
        Change(ref hole, new(Width / 2 + from.X, Height / 2 - from.Y, Width / 2 + to.X, Height / 2 - to.Y));
        if (Words == null) return;
        // They are as large as what they are about, and stand above it where the window ends below.
        var size = (to.X - from.X) / (2 * right);
        var middle = (from.X + to.X) / 2;
        var room = Math.Max(0, (Width - 80) / 2 - size * Words.Width / 2);
        var away = size * (44 + Words.Height / 2);
        var isBelow = to.Y - 2 * away > -Height / 2;
        Words.Zoom = size;
        Words.Tail = isBelow ? Tail.Up : Tail.Down;
        Words.X = Math.Clamp(middle, -room, room);
        Words.Y = isBelow ? to.Y - away : from.Y + away;
        Words.TailAt = Math.Clamp(0.5f + (middle - Words.X) / (size * Words.Width), 0, 1);
    }
}
