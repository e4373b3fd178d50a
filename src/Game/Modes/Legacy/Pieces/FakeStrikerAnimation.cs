using System.Numerics;

namespace Strivane.Game.Modes.Legacy;

/// <summary>
/// Another way to hand the striker over: while the real one comes from far off it is hidden, and a picture flies in instead.
/// </summary>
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
        var from = fromTop ? startPosTop : startPosBottom;
        var to = fromTop ? endPosTop : endPosBottom;
        animating = true;
        fakeStrikerMesh.Picture = Real.meshRenderer.View.Picture;
        fakeStrikerMesh.Show();
        var part = 0f;
        while (part <= 1)
        {
            part += App.FrameTime / animationTime;
            fakeStrikerMesh.position = Vector3.Lerp(from, to, Math.Min(part, 1));
            yield return Wait.Frame;
        }
    }

    protected override void OnWake() => controller.Table.Board.Add(fakeStrikerMesh);

    protected override void OnStart()
    {
        if (controller is not GameController match) return;
        fromTop = match.IsOnline ? !controller.StrikerController.isCameRotate : match._PlayerTurn == 0;
    }

    protected override void OnFrame(float time)
    {
        if (callStrikerAnimation && Math.Abs(Real.position.Z) > Leaving)
        {
            callStrikerAnimation = false;
            Run(AnimateFakeStriker());
        }
        if (!animating) return;
        var baseline = fromTop ? SVStriker.positionZ : -SVStriker.positionZ;
        var hasArrived = Math.Abs(Real.position.Z - baseline) < 1e-5f;
        animating = !hasArrived;
        fakeStrikerMesh.Active = !hasArrived;
        callStrikerAnimation = hasArrived;
        Real.meshRenderer.enabled = hasArrived;
        // The two baselines take turns, a frame each, so that an arrival on either is soon noticed. After it the next striker is
        // expected on the other one.
        fromTop = !fromTop;
    }
}
