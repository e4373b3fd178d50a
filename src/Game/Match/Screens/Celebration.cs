namespace Strivane.Game;

/// <summary>What shines behind a result: lamp light always, rays unless the match was lost, and for a victory stars.</summary>
public sealed class Celebration : Node
{
    /// <summary>The middles of three stars above a ribbon, from the left.</summary>
    internal static readonly (float X, float Y, float Size, float Turn)[] places =
        [(336, 486, 190, 16), (540, 420, 256, 0), (744, 486, 190, -16)];

    readonly ResultMood mood;
    readonly Node light;

    public Celebration(ResultMood mood) : base("Firework")
    {
        this.mood = mood;
        Add(light = new Box("Light") { Fill = Palette.LampGlow, Place = Place.Box(-220, -100, 1520, 1240) });
        Add(new Beams { Place = Place.Box(-360, -430, 1800, 1800), Active = mood != ResultMood.Defeat });
    }

    public bool HasEmblem { get; init; } = true;

    protected override void OnWake()
    {
        if (!HasEmblem) return;
        if (mood == ResultMood.Victory) ShowVictory();
        else if (mood == ResultMood.Draw) ShowDraw();
        else ShowDefeat();
    }

    /// <summary>Three stars, one after another.</summary>
    void ShowVictory()
    {
        for (var i = 0; i < places.Length; i++)
        {
            var (x, y, size, turn) = places[i];
            var star = Add(new Image($"Star{i + 1}")
            {
                Picture = "star-full",
                Rotation = turn,
                Place = Place.Box(x - size / 2, y - size / 2, size, size),
            });
            star.Alpha = 0;
            star.FadeTo(1, 0.1f, delay: 0.3f + 0.15f * i);
            star.Scale = 1.6f;
            star.ScaleTo(1, 0.35f, Ease.OutBack, 0.3f + 0.15f * i);
        }
    }

    void ShowDraw()
    {
        Add(new Image("Left") { Picture = "emoji-thumbs-up", Rotation = 6, Place = Place.Box(312, 358, 224, 224) });
        Add(new Image("Right") { Picture = "emoji-cool", Rotation = -6, Place = Place.Box(544, 358, 224, 224) });
    }

    void ShowDefeat()
    {
        light.Alpha = 0.6f;
        Add(new Image("Comfort") { Picture = "emoji-good-luck", Place = Place.Box(415, 337, 250, 250) });
    }
}
