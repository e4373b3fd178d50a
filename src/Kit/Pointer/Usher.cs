namespace Strivane.Kit;

/// <summary>
/// Shows mouse and keyboard where they are, on every screen alike: light on what answers a click, a frame round what a key has chosen,
/// the name of either, if it bears none, and a bar beside a long list.
/// </summary>
public sealed class Usher : Node
{
    const float Dawn = 0.12f, Patience = 0.5f, StillReading = 0.4f;

    readonly Light light = new();
    readonly ChoiceFrame frame = new();
    readonly NameTag tag;
    readonly ScrollBar bar;
    Tween? dawn;
    Node? subject;      // what the tag is about, or would be if it had a name
    double since, shownUntil;
    bool isTold;

    public Usher() : base("Usher")
    {
        Persistent = true;
        Layer = Layers.Pointer;
        Add(bar = new ScrollBar());
        Add(tag = new NameTag());
    }

    protected override void OnFrame(float time)
    {
        LightUp(App.Input.Pointer.Node);
        frame.On = App.Input.Steps.Framed;
        bar.Follow(App.Input.Pointer.Over);
        Explain(frame.On ?? App.Input.Pointer.Over);
    }

    protected override void OnHide() => light.On = frame.On = null;

    // In a window of another shape the control stands elsewhere.
    protected override void OnResize()
    {
        subject = null;
        shownUntil = 0;
        tag.Hide();
    }

    void LightUp(Node? control)
    {
        if (light.On == control) return;
        dawn?.Stop();
        light.On = control;
        light.Strength = 0;
        if (control != null) dawn = Count(0, 1, Dawn, strength => light.Strength = strength);
    }

    /// <summary>A name comes once the pointer rests; while one reads names, the next comes at once. A click has no need of them.</summary>
    void Explain(Node? control)
    {
        if (subject != control)
        {
            subject = control;
            since = App.Time;
            isTold = false;
            tag.Hide();
        }
        if (tag.IsShown) shownUntil = App.Time + StillReading;
        if (subject != null && App.Input.Fingers > 0)
        {
            isTold = true;
            tag.Hide();
        }
        if (subject == null || isTold || !IsDue()) return;
        isTold = true;
        var name = Names.Of(subject);
        if (name.Length > 0) tag.Show(subject, name);
    }

    bool IsDue() => App.Time < shownUntil || (App.Time - since >= Patience && (frame.On != null || App.Input.Pointer.Rest >= Patience));
}
