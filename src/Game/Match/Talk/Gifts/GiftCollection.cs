using static System.MathF;

namespace Strivane.Game;

/// <summary>How each gift looks, moves and sounds. One that has no entry isn't offered.</summary>
public sealed class GiftCollection
{
    public const int Rocket = 7;

    public readonly List<GiftItem> gifts;

    public GiftCollection()
    {
        var sprites = SVResourceHandler.Instance.GetSpriteArray(SVResourceHandler.GiftThumbnails)!;
        GiftAct rose = new(1.6f, static t => new(Turn: 14 * Swing(t, 2), Scale: 1 + 0.3f * Sin(PI * t)), "petal-ruby");
        GiftAct tea = new(1.8f, static t => new(Y: 14 * Sin(PI * t), Turn: 26 * Pow(Sin(2 * PI * t), 2)), "smoke-puff");
        GiftAct balloons = new(2.2f, static t => new(14 * Swing(t, 2), 44 * Sin(PI * t), -9 * Swing(t, 2)), "sparkle");
        GiftAct sweets = new(1.4f, static t => new(Y: 40 * Abs(Swing(t, 1.5f))), "petal-ivory", "sparkle");
        GiftAct kite = new(2.2f, static t => new(40 * Sin(2 * PI * t), 22 * Sin(4 * PI * t), -22 * Swing(t, 2)), "sparkle");
        GiftAct garland = new(
            1.6f,
            static t => new(Y: 50 * Sin(PI * t) * (1 - t), Turn: 12 * Swing(t, 3)),
            "petal-marigold", "petal-ivory");
        GiftAct snowball = new(0.9f, static t => new(Turn: 8 * Swing(t, 3), Scale: 1 + 0.45f * Swing(t, 2)), "smoke-puff", "sparkle");
        GiftAct rocket = new(1, static _ => new(), "petal-marigold", "petal-ruby", "star-full", "sparkle");
        GiftAct trophy = new(
            1.8f,
            static t => new(Y: 26 * Sin(PI * t), Turn: 12 * Swing(t, 3), Scale: 1 + 0.25f * Sin(PI * t)),
            "star-full", "sparkle");

        // In the order of their pictures. The stars' chimes are loud ones.
        const float chime = 0.3f;
        (GiftAct Act, string Sound, float Volume)[] shows =
        [
            (rose, "Star1", chime),
            (tea, "TokenSound", 1),
            (balloons, "Gacha_ChestPopupOpen", 1),
            (sweets, "CoinCollect", 1),
            (kite, "Gacha_CardOutOfTheChestSound", 1),
            (garland, "Star2", chime),
            (snowball, "Gacha_CardBounceAnim", 1),
            (rocket, "Gacha_ChestGoingInProfileAnim", 1),
            (trophy, "Star3", chime),
        ];
        gifts = [.. sprites.Zip(shows, static (sprite, show) => (sprite, show))
            .Select(static (gift, id) => new GiftItem(id, gift.sprite, gift.show.Act, gift.show.Sound, gift.show.Volume))];
    }

    public GiftItem? Find(int id) => gifts.Find(gift => gift.id == id);

    /// <summary>To and fro so many times, and less each time.</summary>
    static float Swing(float t, float times) => Sin(Tau * times * t) * (1 - t);
}

public sealed record GiftItem(int id, string sprite, GiftAct skeletonData, string sfx, float volume);

/// <summary>What a gift does when it has landed: its pose from 0 to 1 of its time, and the pictures that it scatters.</summary>
public sealed record GiftAct(float Seconds, Func<float, GiftPose> Pose, params Picture[] Scatters);

public sealed record GiftPose(float X = 0, float Y = 0, float Turn = 0, float Scale = 1);
