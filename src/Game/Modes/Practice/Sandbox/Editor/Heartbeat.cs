namespace Strivane.Game.Modes.Practice;

/// <summary>Draws the eye to its parent by letting it swell and shrink, once a second.</summary>
sealed class Heartbeat : Node
{
    readonly float swell, beats;
    float time;

    public Heartbeat(float swell, float beats = float.PositiveInfinity) : base("Heartbeat")
    {
        this.swell = swell;
        this.beats = beats;
        TakesTouches = false;
    }

    protected override void OnFrame(float frameTime)
    {
        time += frameTime;
        Parent!.Scale = 1 + swell * MathF.Sin(time * MathF.Tau);
        if (time < beats) return;
        Active = false;
        Destroy();
    }

    protected override void OnHide()
    {
        time = 0;
        Parent!.Scale = 1;
    }
}
