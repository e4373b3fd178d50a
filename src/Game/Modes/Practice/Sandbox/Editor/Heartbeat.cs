namespace Strivane.Game.Modes.Practice;

/// <summary>Draws the eye to its parent by letting it swell and shrink, once a second.</summary>
sealed class Heartbeat : Node
{
    readonly float swell, beats;
    float time;

    public Heartbeat(float swell, float beats = float.PositiveInfinity) : base("Heartbeat") => (this.swell, this.beats, TakesTouches) = (swell, beats, false);

    protected override void OnFrame(float frameTime)
    {
        Parent!.Scale = 1 + swell * MathF.Sin((time += frameTime) * MathF.Tau);
        if (time < beats) return;
        Active = false;
        Destroy();
    }

    protected override void OnHide() => (time, Parent!.Scale) = (0, 1);
}
