namespace Strivane.Game;

/// <summary>The lamp light behind a chest, which swells and sinks.</summary>
sealed class ChestGlowAnimEffect : Box
{
    const float Period = 6, Swing = 0.2f;

    float age;

    public ChestGlowAnimEffect(float y, float size) : base("Glow") => (Fill, Place) = (Palette.LampLight, Place.At(0, y, size, size));

    protected override void OnFrame(float time) => Scale = 1 + Swing * MathF.Cos((age += time) * MathF.Tau / Period);
}
