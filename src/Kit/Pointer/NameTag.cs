using System.Numerics;

namespace Strivane.Kit;

/// <summary>The ivory bubble that names a control: above what stands in the lower half of the window, below the rest.</summary>
sealed class NameTag : Node
{
    const float Share = 0.9f, Away = 34, Margin = 16, Widest = 560, Corner = 30, Comes = 0.12f;

    SpeechBubble? bubble;

    public NameTag() : base("NameTag") => TakesTouches = false;

    public bool IsShown => bubble != null;

    public void Hide()
    {
        bubble?.Destroy();
        bubble = null;
    }

    /// <summary>Names a control, in letters a little smaller than those around it.</summary>
    public void Show(Node control, string name)
    {
        Hide();
        var around = control.Bounds;
        var scale = Share * Vector2.Distance(control.ToCanvas(Vector2.UnitX), control.ToCanvas(Vector2.Zero));
        var isAbove = around.MidY > App.Height / 2;
        bubble = Add(new SpeechBubble(name, isAbove ? Tail.Down : Tail.Up, 0.5f, Widest, verbatim: true) { Zoom = scale });
        var half = new Vector2(bubble.Width, bubble.Height) * scale / 2;
        var x = Math.Clamp(around.MidX, half.X + Margin, Math.Max(half.X + Margin, App.Width - half.X - Margin));
        var away = half.Y + Away * scale;
        bubble.Place = Place.TopLeft(x, -(isAbove ? around.Top - away : around.Bottom + away), bubble.Width, bubble.Height);
        var room = bubble.Width - 2 * Corner;
        bubble.TailAt = Math.Clamp(0.5f + (around.MidX - x) / scale / room, 0, 1);
        bubble.Alpha = 0;
        bubble.FadeTo(1, Comes);
    }
}
