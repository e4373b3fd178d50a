/*
 * Draws words on a rounded box with a triangular tail that sticks out of one side. The constructor
 * measures the first text and sizes the box to it; setting Text later leaves that size alone. Draw
 * works out the triangle afresh from Tail and TailAt.
 */
using SkiaSharp;

namespace Strivane.Kit;

/// <summary>Where the speaker is, seen from the bubble.</summary>
public enum Tail { None, Up, Down, Left, Right }

/// <summary>Words on ivory with a tail towards the speaker; also the hint that explains a control.</summary>
public sealed class SpeechBubble : Node
{
    const float Length = 30, Breadth = 34, Corner = 30;

    readonly Label label;

    public SpeechBubble(string text, Tail tail = Tail.Down, float tailAt = 0.2f, float widest = 1000, bool verbatim = false)
        : base("Bubble")
    {
        Tail = tail;
        TailAt = tailAt;
        Add(label = new Label("Text", text) { Verbatim = verbatim, Style = Letter.Speech.Centered.Wrapped, Color = Palette.OnIvory });
        label.Place = Place.Fill(20, 0, 20, 0);
        // The text wraps in what 64 units of side room leave of the widest size, so 1000 gives it
        // 936; the next line adds the 64 back.
        var words = new TextBlock(label.Text, label.Style, widest - 64);
        Place = Place.At(0, 0, words.Width + 64, 46 + words.Height);
    }

    public string Text { get => label.Text; set => label.Text = value; }
    public SKColor Ink { set => label.Color = value; }
    public Tail Tail { get; set => Change(ref field, value); }

    /// <summary>Where the tail sits on its side, from 0 at the left or top to 1.</summary>
    public float TailAt { get; set => Change(ref field, value); }

    /// <summary>
    /// The tail lies outside the box, so the reach grows by its length on every side before the
    /// shadow is added.
    /// </summary>
    protected override SKRect Reach => Palette.Middle.Around(SKRect.Inflate(base.Reach, Length, Length));

    protected override void Draw(Painter painter)
    {
        var box = new SKRect(0, 0, Width, Height);
        painter.Shadow(box, Corner, Palette.Middle);
        painter.Box(box, Corner, Palette.Ivory);
        if (Tail == Tail.None) return;
        // Keeps the tail's middle off the rounded corners: at width 400 and TailAt 0.2 it is 30 +
        // 0.2 * 340 = 98.
        var across = Corner + TailAt * (Width - 2 * Corner);
        var along = Corner + TailAt * (Height - 2 * Corner);
        // A tail in the middle points straight ahead.
        var (lean, droop) = TailAt == 0.5f ? (0, 0) : (Breadth / 2 + 4, Breadth / 2);
        var left = across - Breadth / 2;
        var right = across + Breadth / 2;
        var top = along - Breadth / 2;
        var bottom = along + Breadth / 2;
        // The base lies 1 unit inside the box, so that tail and box overlap without a seam. For
        // Down, a middle of 98 gives a base from 81 to 115 and a tip at 77. None has returned
        // above, so the last arm is Right.
        SKPoint[] corners = Tail switch
        {
            Tail.Up => [new(left, 1), new(across - 4, -Length), new(right, 1)],
            Tail.Down => [new(left, Height - 1), new(across - lean, Height + Length), new(right, Height - 1)],
            Tail.Left => [new(1, top), new(-Length, along + droop), new(1, bottom)],
            _ => [new(Width - 1, top), new(Width + Length, along + droop), new(Width - 1, bottom)],
        };
        using var path = new SKPathBuilder();
        path.AddPoly(corners, close: true);
        using var shape = path.Detach();
        painter.Shape(shape, Palette.Ivory);
    }
}
