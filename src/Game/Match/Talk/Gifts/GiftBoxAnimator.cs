namespace Strivane.Game;

/// <summary>A decoration that goes round its pictures, all but the last, while it is shown.</summary>
public sealed class GiftBoxAnimator : FlipBook
{
    const float Delay = 0.04f;

    public GiftBoxAnimator(Picture[] spriteArray) : base("GiftBox", spriteArray[..^1]) => PicturesPerSecond = 1 / Delay;
}
