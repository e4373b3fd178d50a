/*
 * Draws three faces rolling through a round opening while a routine moves fraction on, frame by
 * frame. Being shown starts the routine, and Draw works out from fraction which faces are in
 * sight. Stopping leaves fraction as it is, so the next start goes on from there.
 */
using SkiaSharp;

namespace Strivane.Game;

/// <summary>Faces roll by in a free seat, until it is known who takes it.</summary>
public sealed class MatchMakerScroller() : Node("ProfilePicScroller")
{
    const float duration = 1, Restart = 0.99f;
    static readonly string[] faces = ["avatar-3", "avatar-2", "avatar-12"];

    Routine? scrolling;

    /// <summary>The scroller that rolls in the running game.</summary>
    public static MatchMakerScroller? Instance =>
        App.Current.Root.All().OfType<MatchMakerScroller>().LastOrDefault(static scroller => scroller.Visible);

    /// <summary>How far the faces have gone round.</summary>
    public float fraction { get; internal set => Change(ref field, value); }

    public void StartScrolling()
    {
        // Without this a second routine would move fraction on twice in a frame.
        StopScrolling();
        scrolling = Run(Scroll());
    }

    public void StopScrolling() => Stop(scrolling);

    protected override void OnShow() => StartScrolling();

    protected override void Draw(Painter painter)
    {
        var box = new SKRect(0, 0, Width, Height);
        var passed = fraction * faces.Length;
        painter.Box(box, Width / 2, Palette.Well);
        using (painter.Clip(box, Width / 2))
        {
            // The face that leaves and the one that follows: at fraction 0.8 passed is 2.4, so
            // face 2 is 0.4 of a height out and face 3, wrapped to 0, fills the rest.
            for (var face = (int)passed; face <= passed + 1; face++)
                painter.Picture(faces[face % faces.Length], SKRect.Create(0, (face - passed) * Height, Width, Height));
        }
        painter.Box(box, Width / 2, Palette.Well.Fade(0.62f));
    }

    IEnumerable<Wait> Scroll()
    {
        while (true)
        {
            yield return Wait.Frame;
            var next = fraction + App.FrameTime / duration;
            fraction = next < Restart ? next : 0;
        }
    }
}
