using System.Numerics;

namespace Strivane.Kit;

/// <summary>All that lies beside a popup: a click there closes it, as its cross does.</summary>
/// <param name="close">The cross.</param>
sealed class Beside(Button close) : Node("Beside")
{
    const float Still = 40, Opens = 0.3f;

    double openedAt;

    protected override bool Covers(Vector2 point) => true;

    // The second tap of the double one that opened the popup isn't meant for it.
    protected override void OnShow() => openedAt = App.Time;

    protected override void OnRelease(Touch touch)
    {
        var isTap = App.Input.Fingers == 0 && Vector2.Distance(touch.Start, touch.Position) < Still;
        if (isTap && touch.Began > openedAt + Opens && close.Visible) close.Click();
    }
}
