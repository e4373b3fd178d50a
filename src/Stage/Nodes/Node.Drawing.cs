namespace Strivane.Stage;

public partial class Node
{
    float alpha = 1;
    bool clips;

    /// <summary>How opaque the node is, with all below it.</summary>
    public float Alpha { get => alpha; set => Change(ref alpha, Math.Clamp(value, 0, 1)); }

    /// <summary>Whether what lies outside the node's rectangle is cut off.</summary>
    public bool Clips
    {
        get => clips;
        set
        {
            if (clips == value) return;
            clips = value;
            Redraw();
        }
    }

    /// <summary>Draws the node below its children, inside its own rectangle: from its upper left corner, y down.</summary>
    protected virtual void Draw(Painter painter) { }

    /// <summary>What the node shows, or where, has changed.</summary>
    public void Redraw()
    {
        if (Visible) App.Changed(this);
    }
}
