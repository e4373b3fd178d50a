namespace Strivane.Game.Modes.Legacy;

/// <summary>One popup over the dimmed table of an older match, which goes on behind it. It is shown by being made active.</summary>
public class OlderPanel : Node
{
    protected const float ZoomTime = 0.3f;

    readonly Dim dim;

    public OlderPanel(string name, Popup popup) : base(name)
    {
        Popup = popup;
        Active = false;
        popup.Touchable = true;
        Add(dim = new Dim());
        Add(Window = new Node("Window")).Add(popup).Close?.Clicked.Add(this, Dismissed.Raise);
        dim.Clicked.Add(this, Dismissed.Raise);
    }

    /// <summary>Its cross was tapped, or the veil beside it.</summary>
    public Signal Dismissed { get; } = new();

    protected Popup Popup { get; }
    protected Node Window { get; }

    protected override void OnShow()
    {
        dim.Alpha = 0;
        Window.TakesTouches = true;
        dim.FadeTo(1, ZoomTime);
        Window.PopIn(ZoomTime);
    }

    protected void Vanish()
    {
        if (!Window.TakesTouches) return;
        Window.TakesTouches = false;
        dim.FadeTo(0, ZoomTime);
        Window.PopOut(ZoomTime).Then(() => Active = false);
    }
}
