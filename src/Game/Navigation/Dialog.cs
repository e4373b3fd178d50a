namespace Strivane.Game;

/// <summary>A popup that a screen opens by itself, past the queue: over a veil, and closed by its cross or the back key.</summary>
public abstract class Dialog : Node, ITakesBack
{
    const float ZoomTime = 0.3f;

    readonly Dim dim;
    readonly Node frame;
    Tween? closing;

    protected Dialog(string name, string title, float width = 920) : base(name)
    {
        Layer = Layers.Choices;
        Add(dim = new Dim());
        Window = Add(frame = new Node("Frame")).Add(new Popup("DialogBox", title, width));
        Window.Close!.Clicked.Add(this, OnClickBack);
    }

    /// <summary>It is shown, and not on its way out.</summary>
    public bool IsOpen => Active && frame.TakesTouches;

    /// <summary>It is hidden when it closes, to be shown again; else it is destroyed.</summary>
    protected bool Stays { get; init; }

    protected Popup Window { get; }

    /// <summary>Shows one that <see cref="Stays"/> again, also while it is still closing.</summary>
    public void Reopen()
    {
        Active = false;
        Active = true;
    }

    public void Close()
    {
        if (!frame.TakesTouches) return;
        frame.TakesTouches = false;
        dim.FadeTo(0, ZoomTime);
        closing = frame.PopOut(ZoomTime).Then(Stays ? () => Active = false : Destroy);
    }

    void ITakesBack.OnClickBack()
    {
        if (frame.TakesTouches) OnClickBack();
    }

    protected virtual void OnClickBack() => Close();

    protected override void OnShow()
    {
        closing?.Stop();
        frame.TakesTouches = true;
        dim.Alpha = 0;
        dim.FadeTo(1, ZoomTime);
        frame.PopIn(ZoomTime);
    }
}
