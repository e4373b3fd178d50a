using System.Numerics;

namespace Strivane.Game;

/// <summary>What both kinds of gift have: a picture that follows a curve over the table, and something to scatter.</summary>
public abstract class FlyingGift : Node, IGift
{
    const float Size = 160, Bow = 0.25f;

    Func<Vector2>? place;

    protected FlyingGift(string name) : base(name) => Add(Body).Add(Sprite);

    /// <summary>Goes where the gift goes.</summary>
    protected Node Body { get; } = new("Body") { Layer = 1, Place = Place.At(0, 0, Size, Size) };

    protected Image Sprite { get; } = new("Sprite");

    public abstract void Animate(int giftId, Node start, Node end);

    protected Vector2 At(Node seat) => ToLocal(seat.CanvasMiddle);

    /// <summary>A share of the way across from one seat to the other, and a part of the table's height below the second.</summary>
    protected Vector2 Between(Node start, Node end, float share, float part)
    {
        var from = At(start);
        var to = At(end);
        // Between seats that stand one above the other, it swings out over the board.
        var bow = -MathF.Sign(to.X) * Bow * Math.Max(0, Math.Abs(to.Y - from.Y) - Math.Abs(to.X - from.X));
        return new(float.Lerp(from.X, to.X, share) + bow, Math.Max(to.Y - Height / part, (Size - Height) / 2));
    }

    protected void StandAt(Node seat) => Follow(() => At(seat));

    protected Tween Fly(float seconds, Func<float, float> ease, Func<Vector2[]> points) =>
        Count(0, 1, seconds, share => Follow(() => OnCurve(points(), share)), ease);

    protected void Scatter(Picture[] pictures, int count, float speed) => Body.Add(new Particles("Scatter", new(pictures)
    {
        Life = (0.7f, 1),
        Size = (22, 44),
        Speed = (speed / 2, speed),
        Spin = (-200, 200),
        Gravity = new(0, -160),
        Drag = 0.08f,
    })
    { Place = Place.At(0, 0, 40, 40) }).Burst(count);

    protected override void OnFrame(float time)
    {
        if (place != null) Follow(place);
    }

    void Follow(Func<Vector2> place)
    {
        this.place = place;
        var at = place();
        Body.X = at.X;
        Body.Y = at.Y;
    }

    /// <summary>A Catmull-Rom curve through the points; each stretch gets time by its length, so the pace is even.</summary>
    static Vector2 OnCurve(Vector2[] points, float share)
    {
        float[] lengths = [.. points.Zip(points.Skip(1), static (from, to) => Math.Max(1, Vector2.Distance(from, to)))];
        var along = share * lengths.Sum();
        var i = 0;
        for (; i < lengths.Length - 1 && along > lengths[i]; i++) along -= lengths[i];
        var t = along / lengths[i];
        var a = points[Math.Max(0, i - 1)];
        var b = points[i];
        var c = points[i + 1];
        var d = points[Math.Min(points.Length - 1, i + 2)];
        return 0.5f * (2 * b + (c - a) * t + (2 * a - 5 * b + 4 * c - d) * t * t + (3 * b - a - 3 * c + d) * t * t * t);
    }
}
