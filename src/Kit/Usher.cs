namespace Strivane.Kit;

/// <summary>
/// Shows mouse and keyboard where they are, on every screen alike: light on what answers a click, and a frame round what a key has chosen.
/// </summary>
public sealed class Usher : Node
{
    const float Dawn = 0.12f;

    readonly Light light = new();
    readonly ChoiceFrame frame = new();
    Tween? dawn;

    public Usher() : base("Usher")
    {
        Persistent = true;
        Layer = Layers.Pointer;
    }

    protected override void OnFrame(float time)
    {
        LightUp(App.Input.Pointer.Node);
        frame.On = App.Input.Steps.Framed;
    }

    protected override void OnHide() => light.On = frame.On = null;

    void LightUp(Node? control)
    {
        if (light.On == control) return;
        dawn?.Stop();
        light.On = control;
        light.Strength = 0;
        if (control != null) dawn = Count(0, 1, Dawn, strength => light.Strength = strength);
    }
}
