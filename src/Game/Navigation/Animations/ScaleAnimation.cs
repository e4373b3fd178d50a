namespace Strivane.Game;

/// <summary>Makes the node that it is added to swell and shrink for as long as it is shown.</summary>
public sealed class ScaleAnimation(float startScale, float endScale, float ttime) : Node("ScaleAnimation")
{
    protected override void OnShow() => Run(Pulse());

    IEnumerable<Wait> Pulse()
    {
        var from = startScale;
        var to = endScale;
        for (; ; (from, to) = (to, from))
        {
            for (var elapsedTime = 0f; elapsedTime < ttime; elapsedTime += App.FrameTime)
            {
                Parent!.Scale = from + (to - from) * elapsedTime / ttime;
                yield return Wait.Frame;
            }
            Parent!.Scale = to;
            if (ttime <= 0) yield return Wait.Frame;
        }
    }
}
