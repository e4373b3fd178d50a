namespace Strivane.Game;

/// <summary>The lamp light behind a chest, which swells with each card and sinks again.</summary>
sealed class ChestGlowAnimEffect : Box
{
    public ChestGlowAnimEffect(float y, float size) : base("Glow") => (Fill, Place, Alpha) = (Palette.LampLight, Place.At(0, y, size, size), 0);

    public void Swell() => ScaleTo(1.2f, 0.8f, 3, Ease.InOutSine);
}
