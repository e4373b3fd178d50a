using System.Numerics;

namespace Strivane.Game;

/// <summary>One coin, note or star of a flight, as large as the purse's icons.</summary>
sealed class CoinAnimatorScript : Image
{
    const float Size = 84, SizeAtEnd = 0.8f;

    Routine? flight;

    public CoinAnimatorScript() : base("Icon")
    {
        Active = false;
        Place = Place.At(0, 0, Size, Size);
    }

    public Signal<CoinAnimationType> Landed { get; } = new();

    /// <summary>Flies after a delay. A flight that is still under way never lands.</summary>
    public void StartAnimating(Vector2 startPos, FlightEnd endPos, CoinAnimationType animationType, float delay, float seconds)
    {
        Stop(flight);
        Picture = animationType switch { CoinAnimationType.COIN => "coin", CoinAnimationType.CASH => "cash", _ => "star-full" };
        Alpha = 0;
        Active = true;
        flight = Run(AnimateCoin(startPos, endPos, animationType, delay, seconds));
    }

    IEnumerable<Wait> AnimateCoin(Vector2 start, FlightEnd end, CoinAnimationType animationType, float delay, float seconds)
    {
        // Each icon bends its own way, so that they fly as a swarm.
        var sideways = (Index * 7 % 10 - 4.5f) * 0.035f;
        CanvasPosition = start;
        yield return Wait.Seconds(delay);
        Alpha = 1;
        for (var t = 0f; t <= 1;)
        {
            t += seconds > 0 ? App.FrameTime / seconds : 2;
            var u = Math.Min(1, t);
            var s = u * u * (3 - 2 * u);
            var way = end.Now - start;
            var bend = new Vector2(-way.Y, way.X) * sideways;
            CanvasPosition = start + way * s + bend * (4 * s * (1 - s));
            Scale = 1 - (1 - SizeAtEnd) * s;
            Zoom = WideCanvas.Growth(App.Width, App.Height);
            yield return Wait.Frame;
        }
        Active = false;
        Landed.Raise(animationType);
    }
}
