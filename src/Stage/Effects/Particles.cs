using System.Numerics;
using SkiaSharp;

namespace Strivane.Stage;

/// <summary>
/// How a kind of particle looks and moves; ranges are drawn from at random. Lengths in units, times in seconds, y upwards.
/// </summary>
public sealed record ParticleStyle(params Picture[] Pictures)
{
    public (float Least, float Most) Life { get; init; } = (1, 1);
    public (float Least, float Most) Size { get; init; } = (20, 20);

    /// <summary>Units in a second, and the directions in degrees, anticlockwise from the right.</summary>
    public (float Least, float Most) Speed { get; init; } = (100, 100);
    public (float Least, float Most) Direction { get; init; } = (0, 360);

    /// <summary>Degrees in a second.</summary>
    public (float Least, float Most) Spin { get; init; }
    public Vector2 Gravity { get; init; }

    /// <summary>What a second leaves of the speed.</summary>
    public float Drag { get; init; } = 1;

    /// <summary>The size at the end, as a part of that at the start.</summary>
    public float Shrink { get; init; } = 1;

    /// <summary>The part of its life in which a particle fades out.</summary>
    public float Fades { get; init; } = 0.3f;
    public SKColor Tint { get; init; } = SKColors.White;
}

/// <summary>Many small pictures that fly from the node's rectangle: petals, sparks, coins, smoke.</summary>
public sealed class Particles(string name, ParticleStyle style) : Node(name)
{
    struct Particle
    {
        public Picture Picture;
        public Vector2 At, Speed;
        public float Age, Life, Size, Angle, Spin;
    }

    readonly List<Particle> particles = [];
    float due;

    /// <summary>How many are born in a second.</summary>
    public float Rate { get; set; }

    /// <summary>Set, they are born at this point, counted from the lower left corner; those that fly stay behind when it moves.</summary>
    public Vector2? Source { get; set; }

    /// <summary>Nothing flies, and nothing will.</summary>
    public bool Over => Rate <= 0 && particles.Count == 0;

    /// <summary>Lets so many go at once.</summary>
    public void Burst(int count)
    {
        for (var i = 0; i < count; i++) particles.Add(Born());
        Redraw();
    }

    protected override SKRect Reach
    {
        get
        {
            if (particles.Count == 0) return SKRect.Empty;
            var least = new Vector2(float.PositiveInfinity);
            var most = new Vector2(float.NegativeInfinity);
            foreach (var particle in particles)
            {
                var (width, height) = SizeOf(particle);
                var half = new Vector2(width + height) / 2; // however it is turned
                least = Vector2.Min(least, particle.At - half);
                most = Vector2.Max(most, particle.At + half);
            }
            return new(least.X, Height - most.Y, most.X, Height - least.Y);
        }
    }

    protected override void OnFrame(float time)
    {
        if (Over) return;
        var left = MathF.Pow(style.Drag, time);
        for (var i = particles.Count - 1; i >= 0; i--)
        {
            var particle = particles[i];
            particle.Age += time;
            particle.Speed = particle.Speed * left + style.Gravity * time;
            particle.At += particle.Speed * time;
            particle.Angle += particle.Spin * time;
            if (particle.Age < particle.Life) particles[i] = particle;
            else particles.RemoveAt(i);
        }
        for (due += Rate * time; due >= 1; due--) particles.Add(Born());
        Redraw();
    }

    protected override void Draw(Painter painter)
    {
        var alpha = painter.Alpha;
        foreach (var particle in particles)
        {
            var (width, height) = SizeOf(particle);
            painter.Alpha = alpha * (style.Fades <= 0 ? 1 : Math.Min(1, (1 - particle.Age / particle.Life) / style.Fades));
            painter.Canvas.Save();
            painter.Canvas.Translate(particle.At.X, Height - particle.At.Y);
            painter.Canvas.RotateDegrees(-particle.Angle);
            painter.Picture(particle.Picture, SKRect.Create(-width / 2, -height / 2, width, height), 0, style.Tint);
            painter.Canvas.Restore();
        }
        painter.Alpha = alpha;
    }

    (float Width, float Height) SizeOf(in Particle particle)
    {
        var width = particle.Size * (1 + (style.Shrink - 1) * particle.Age / particle.Life);
        return (width, width * particle.Picture.Height / particle.Picture.Width);
    }

    Particle Born()
    {
        var direction = Any(style.Direction) * MathF.PI / 180;
        return new()
        {
            Picture = style.Pictures[App.Random.Next(style.Pictures.Length)],
            At = Source ?? new(Any((0, Width)), Any((0, Height))),
            Speed = new Vector2(MathF.Cos(direction), MathF.Sin(direction)) * Any(style.Speed),
            Life = Any(style.Life),
            Size = Any(style.Size),
            Angle = Any((0, 360)),
            Spin = Any(style.Spin),
        };
    }

    float Any((float Least, float Most) range) => range.Least + (range.Most - range.Least) * App.Random.NextSingle();
}
