using System.Numerics;
using SkiaSharp;

namespace Strivane.Kit;

/// <summary>Scrolls the list over which the pointer is, by its thumb or to where it is clicked. It stands at the right edge.</summary>
sealed class ScrollBar : Node
{
    const float Breadth = 14, Reaching = 36, Away = 20, Shortest = 90, Stays = 0.5f, WorthIt = 0.1f;

    ScrollView? list;
    double leftAt;
    float shown, length, grip; // where the thumb begins, its length, and where it is held

    public ScrollBar() : base("ScrollBar")
    {
        Touchable = true;
        Active = false;
    }

    /// <summary>Follows the pointer from list to list, and each list as it scrolls.</summary>
    public void Follow(Node? over)
    {
        if (over != this) Meet(over?.FindUp<ScrollView>());
        if (list is { Visible: false }) list = null;
        if (list == null) Active = false;
        else Stand(list);
    }

    protected override Cursor Cursor => Cursor.Hand;
    protected override bool IsStop => false;
    protected override Contour Contour => new(SKRect.Create((Width - Breadth) / 2, shown, Breadth, length), Breadth / 2);

    protected override void OnPress(Touch touch)
    {
        var at = Along(touch);
        var isOnThumb = at >= shown && at <= shown + length;
        grip = isOnThumb ? at - shown : length / 2;
        OnDrag(touch);
    }

    protected override void OnDrag(Touch touch)
    {
        if (list != null) list.Offset = (Along(touch) - grip) / Math.Max(1, Height - length) * list.Furthest;
    }

    protected override bool OnWheel(float steps, bool isSideways)
    {
        if (list != null) App.Input.Wheel(list.CanvasMiddle, steps, isSideways);
        return true;
    }

    protected override void Draw(Painter painter)
    {
        var (box, radius) = Contour;
        painter.Box(box, radius, Palette.Night);
        painter.Box(SKRect.Inflate(box, -2, -2), radius, Palette.GhostLine);
    }

    float Along(Touch touch) => Height / 2 - ToLocal(touch.Position).Y;

    void Meet(ScrollView? met)
    {
        var isLong = met is { IsSideways: false, Interactable: true } && met.Furthest > WorthIt * met.Height;
        if (isLong)
        {
            list = met;
            leftAt = App.Time;
        }
        else if (App.Time - leftAt > Stays && App.Input.Fingers == 0) list = null;
    }

    void Stand(ScrollView view)
    {
        var edge = view.Bounds;
        var scale = Vector2.Distance(view.ToCanvas(Vector2.UnitY), view.ToCanvas(Vector2.Zero));
        var x = Math.Min(edge.Right + Away * scale, App.Width - Breadth * scale);
        Active = true;
        Zoom = scale;
        Place = Place.TopLeft(x, -edge.MidY, Reaching, edge.Height / scale);
        var thumb = Math.Max(Shortest, Height * view.Height / (view.Height + view.Furthest));
        var from = (Height - thumb) * Math.Clamp(view.Offset / view.Furthest, 0, 1);
        if (from == shown && thumb == length) return;
        shown = from;
        length = thumb;
        Redraw();
    }
}
