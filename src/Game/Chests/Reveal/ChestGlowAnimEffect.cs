namespace Strivane.Game;

/// <summary>The lamp light behind a chest, which swells with each card and sinks again.</summary>
sealed class ChestGlowAnimEffect : Box
{
    public ChestGlowAnimEffect(float y, float size) : base("Glow")
    {
        Fill = Palette.LampLight;
        Place = Place.At(0, y, size, size);
        Alpha = 0;
    }

    public void Swell() => ScaleTo(1.2f, 0.8f, 3, Ease.InOutSine);
}
