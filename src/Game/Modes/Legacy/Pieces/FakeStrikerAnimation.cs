using System.Numerics;

namespace Strivane.Game.Modes.Legacy;

/// <summary>Another way to hand the striker over: while the real one comes from far off it is hidden, and a picture flies in instead.</summary>
public sealed class FakeStrikerAnimation(BaseController controller) : Node("FakeStrikerAnimation")
{
    const float animationTime = 0.25f, Leaving = 7.65f;

    static readonly Vector3
        startPosTop = new(0, 0.175f, 10), endPosTop = new(0, 0.175f, 3.81f),
        startPosBottom = new(0, 0.175f, -13.6f), endPosBottom = new(0, 0.175f, -3.81f);

    bool callStrikerAnimation = true, fromTop = true;

    public SVFakeStriker fakeStrikerMesh { get; } = new(controller.Table.Board, "FakeStriker");
    public bool animating { get; private set; }

    SVStriker Real => controller.StrikerController.svStriker;

    public IEnumerable<Wait> AnimateFakeStriker()
    {
        var (from, to) = fromTop ? (startPosTop, endPosTop) : (startPosBottom, endPosBottom);
        animating = true;
        fakeStrikerMesh.Picture = Real.meshRenderer.View.Picture;
        fakeStrikerMesh.Show();
        for (var part = 0f; part <= 1;)
        {
            part += App.FrameTime / animationTime;
            fakeStrikerMesh.position = Vector3.Lerp(from, to, Math.Min(part, 1));
            yield return Wait.Frame;
        }
    }

    protected override void OnWake() => controller.Table.Board.Add(fakeStrikerMesh);

    protected override void OnStart()
    {
        if (controller is GameController match) fromTop = match.IsOnline ? !controller.StrikerController.isCameRotate : match._PlayerTurn == 0;
    }

    protected override void OnFrame(float time)
    {
        if (callStrikerAnimation && Math.Abs(Real.position.Z) > Leaving)
        {
            callStrikerAnimation = false;
            Run(AnimateFakeStriker());
        }
        if (!animating) return;
        var hasArrived = Math.Abs(Real.position.Z - (fromTop ? SVStriker.positionZ : -SVStriker.positionZ)) < 1e-5f;
        animating = !hasArrived;
        fakeStrikerMesh.Active = !hasArrived;
        callStrikerAnimation = Real.meshRenderer.enabled = hasArrived;
        // So an arrival on either baseline is seen within two frames, and leaves the other side named.
        fromTop = !fromTop;
    }
}
