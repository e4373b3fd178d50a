using System.Numerics;

namespace Strivane.Stage;

public partial class Node
{
    /// <summary>Whether touches end here; what lies below then hears nothing of them.</summary>
    public bool Touchable { get; set; }

    /// <summary>False keeps all touches from the node and what is below it in the tree.</summary>
    public bool TakesTouches { get; set; } = true;

    protected internal virtual void OnPress(Touch touch) { }

    /// <summary>The touch moved; it belongs to this node until it ends, wherever it goes.</summary>
    protected internal virtual void OnDrag(Touch touch) { }
    protected internal virtual void OnRelease(Touch touch) { }

    /// <summary>The touch was taken away: by a node above that drags, a hidden node, or a window that lost the focus.</summary>
    protected internal virtual void OnCancel(Touch touch) { }

    /// <summary>
    /// Asked of the nodes above the touched one at each move: true takes the touch over, as a list does that begins to scroll.
    /// </summary>
    protected internal virtual bool Takes(Touch touch) => false;

    /// <summary>The wheel turned over this node, or two fingers moved sideways on a touchpad; true ends it here.</summary>
    protected internal virtual bool OnWheel(float steps, bool isSideways) => false;

    /// <summary>What the keyboard wrote while this node has the focus.</summary>
    protected internal virtual void OnText(string text) { }
    protected internal virtual void OnKey(Key key, bool shift, bool control) { }
    protected internal virtual void OnFocus(bool focused) { }

    /// <summary>What the mouse pointer becomes over the node. Whatever isn't an arrow is a control: it answers a click.</summary>
    protected internal virtual Cursor Cursor => Cursor.Arrow;

    /// <summary>What the control is for, where neither text nor sign says so.</summary>
    public virtual string Purpose { get; set; } = "";

    /// <summary>The shape of the ground on which the node stands as a control.</summary>
    protected internal virtual Contour Contour => Contour.Of(this);

    /// <summary>Whether the keyboard can choose the node.</summary>
    protected internal virtual bool IsStop => Cursor != Cursor.Arrow;

    /// <summary>A key went down while the node is the chosen one; true if the key was meant for it.</summary>
    protected internal virtual bool OnStep(Key key, bool shift) => false;

    /// <summary>Whether a point, counted from the node's pivot, touches it.</summary>
    protected virtual bool Covers(Vector2 point)
    {
        var corner = -place.Pivot * new Vector2(width, height);
        return point.X >= corner.X && point.Y >= corner.Y && point.X <= corner.X + width && point.Y <= corner.Y + height;
    }

    /// <summary>What a touch here would reach of this node and its children, if nothing lay above them.</summary>
    public Node? Under(Vector2 canvas) => Touched(canvas);

    internal Node? Touched(Vector2 canvas, Func<Node, bool>? wanted = null)
    {
        if (!Visible || !TakesTouches || scaleX == 0 || scaleY == 0 || (clips && !IsAt(canvas))) return null;
        for (var i = children.Count - 1; i >= 0; i--)
            if (children[i].Touched(canvas, wanted) is { } found) return found;
        return (wanted?.Invoke(this) ?? Touchable) && IsAt(canvas) ? this : null;
    }

    bool IsAt(Vector2 canvas) => Ask(node => node.Covers(node.ToLocal(canvas)));
}
