using System.Numerics;

namespace Strivane.Game;

/// <summary>The rocket: it shivers on its seat, shoots across the table, and bursts.</summary>
public sealed class RocketGift(GiftCollection giftCollection) : FlyingGift("RocketGift")
{
    const float Ignition = 0.5f, Climb = 0.4f, Dive = 0.15f, Glow = 1.1f;

    /// <summary>Where its picture points, in degrees from the right.</summary>
    const float Nose = 48;

    Particles fireTrail = null!;
    Vector2? last;

    public override void Animate(int giftId, Node start, Node end)
    {
        var gift = giftCollection.Find(GiftCollection.Rocket)!;
        var smoke = new ParticleStyle("smoke-puff", "sparkle")
        {
            Life = (0.3f, 0.6f),
            Size = (30, 60),
            Speed = (20, 110),
            Shrink = 0.4f,
            Fades = 0.7f,
        };
        fireTrail = Add(new Particles("Fire_Trail", smoke) { Rate = 90 });
        Sprite.Picture = gift.sprite;
        StandAt(start);
        Body.ScaleTo(0.3f, 1, 0.3f, Ease.OutBack);
        Sprite.TurnTo(Heading(At(end) - At(start)), Ignition);
        var shiver = Count(0, 1, Ignition, share => Sprite.X = 4 * MathF.Sin(16 * MathF.PI * share), Ease.Linear);
        shiver.Then(() => Run(Flight(start, end, gift)));
    }

    protected override void OnFrame(float time)
    {
        base.OnFrame(time);
        var at = new Vector2(Body.X, Body.Y);
        if (last is { } before && Vector2.Distance(at, before) > 4) Sprite.TurnTo(Heading(at - before), 0.06f);
        last = at;
        fireTrail.Source = at + new Vector2(Width, Height) / 2;
    }

    static float Heading(Vector2 way) => float.RadiansToDegrees(MathF.Atan2(way.Y, way.X)) - Nose;

    IEnumerable<Wait> Flight(Node start, Node end, GiftItem gift)
    {
        Fly(Climb, Ease.InSine, () => [At(start), Between(start, end, 0.3f, 15), Between(start, end, 0.7f, 10)]);
        yield return Wait.Seconds(Climb);
        Fly(Dive, Ease.OutSine, () => [Between(start, end, 0.7f, 10), At(end)]);
        yield return Wait.Seconds(Dive);
        fireTrail.Rate = 0;
        Sprite.Active = false;
        Scatter(gift.skeletonData.Scatters, 44, 760);
        After(Glow, Destroy);
    }
}
