namespace Strivane.Stage;

/// <summary>One clip that sounds.</summary>
public sealed class Voice
{
    public bool Playing { get; private set; }
    public float Volume { get; set; } = 1;
    public bool Muted { get; set; }
    public void Stop() => Playing = false;
}
