using System.Numerics;

namespace Strivane.Kit;

/// <summary>Petals that fall and turn over the whole screen for a while, after a victory.</summary>
public sealed class Petals : Node
{
    const float Falls = 3;

    readonly Particles particles;

    public Petals() : base("Petals")
    {
        Add(particles = new Particles("Fall", new ParticleStyle("petal-marigold", "petal-ruby", "petal-ivory")
        {
            Life = (2.5f, 4),
            Size = (26, 48),
            Speed = (60, 240),
            Direction = (200, 340),
            Spin = (-220, 220),
            Gravity = new Vector2(0, -260),
            Drag = 0.6f,
        })
        { Place = Place.TopWide(20, 20) });
    }

    protected override void OnShow()
    {
        // A wide window has more of them, though less densely.
        var more = MathF.Sqrt(Width / App.ColumnWidth);
        particles.Burst((int)(24 * more));
        particles.Rate = 26 * more;
        After(Falls, () => particles.Rate = 0);
    }

    protected override void OnFrame(float time)
    {
        if (particles.Over) Active = false;
    }
}
