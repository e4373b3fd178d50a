/*
 * Paints the ground of a card in one of three moods. Setting Mood picks the inherited Fill, Shadow
 * and EdgeLight, and base.Draw is left to paint Plain and Locked from them. Chosen is painted here
 * instead, because its frame lies outside the box.
 */
using SkiaSharp;

namespace Strivane.Kit;

/// <summary>How a card stands among its like.</summary>
public enum CardMood { Plain, Chosen, Locked }

/// <summary>The ground of a card: plain, chosen in a teal frame, or locked and set back.</summary>
public sealed class CardFace : Box
{
    const float Rim = 4;

    public CardFace() : base("Face")
    {
        Radius = 36;
        Mood = CardMood.Plain;
    }

    public CardMood Mood
    {
        get;
        set
        {
            field = value;
            (Fill, Shadow, EdgeLight) = value switch
            {
                CardMood.Chosen => (Palette.InUse, Palette.Middle, null),
                CardMood.Locked => (Palette.PanelLocked, Palette.Low, SKColors.White.Fade(0.12f)),
                _ => (Palette.Panel, Palette.Middle, (SKColor?)Palette.PanelLight),
            };
        }
    }

    /// <summary>
    /// The reach grows by the frame's 4 in every mood, so a change to Chosen stays within it.
    /// </summary>
    protected override SKRect Reach => SKRect.Inflate(base.Reach, Rim, Rim);

    protected override void Draw(Painter painter)
    {
        if (Mood != CardMood.Chosen)
        {
            base.Draw(painter);
            return;
        }
        var box = new SKRect(0, 0, Width, Height);
        // The outer radius is 36 + 4 = 40, which keeps the band equally wide round the corners.
        var frame = SKRect.Inflate(box, Rim, Rim);
        painter.Shadow(frame, Radius + Rim, Palette.Middle);
        painter.Box(frame, Radius + Rim, Palette.TealLine);
        painter.Box(box, Radius, Palette.InUse);
    }
}
