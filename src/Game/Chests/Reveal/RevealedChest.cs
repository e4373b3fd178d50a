/*
 * Draws and moves the chest of a reveal in separate steps that its owner starts one by one; what
 * the cards are is of no concern here. The constructor hangs the count badge on the box, so the
 * badge moves, turns and stretches with it. Fall, Burst and Throw share Squash, which drives the
 * box's two scales, while Strain turns the box and scales the whole node.
 */
namespace Strivane.Game;

/// <summary>The chest of the reveal, and all that it does: it falls, strains, bursts open, throws its cards and goes.</summary>
sealed class RevealedChest : Node
{
    public const float FallTime = 0.3f, StrainTime = 0.5f;
    const float Size = 440;

    static readonly ParticleStyle glitter = new("sparkle")
    {
        Life = (0.6f, 1.3f),
        Size = (28, 80),
        Speed = (400, 1400),
        Direction = (15, 165),
        Drag = 0.12f,
        Shrink = 0.3f,
    };

    readonly string kind;
    readonly Box shade = new("Shade") { Fill = Palette.SoftShade, Alpha = 0, Place = Place.At(0, -190, 520, 110) };
    readonly Image box = new("Box") { Place = Place.At(0, 0, Size, Size).Around(0.5f, 0.07f) };
    readonly Badge cardsLeft = new("", counts: true, 80) { Name = "CardsLeft", Active = false, X = -56, Y = -146 };
    readonly Particles sparks = new("Burst", glitter) { Place = Place.At(0, 40, 220, 40) };

    public RevealedChest(string kind, float y) : base("Chest")
    {
        this.kind = kind;
        Place = Place.At(0, y, Size, Size);
        box.Picture = UIGachaChestType.PictureOf(kind);
        foreach (var part in (Node[])[shade, box, sparks]) Add(part);
        box.Add(cardsLeft);
    }

    /// <summary>Stretched on its way down, and squashed where it lands.</summary>
    public void Fall()
    {
        // The resting height is read before the box is lifted by 1500, so Fall has to start from a
        // box at rest.
        var floor = box.Y;
        box.Y = floor + 1500;
        box.ScaleX = 0.88f;
        box.ScaleY = 1.14f;
        shade.FadeTo(1, FallTime, Ease.InQuad);
        box.MoveTo(0, floor, FallTime, Ease.InQuad).Then(() => Squash(0.3f));
    }

    /// <summary>It rocks, ever harder, and swells.</summary>
    public void Strain() => Count(0, 1, StrainTime, at =>
    {
        // The sine makes three and a half swings while their width grows towards 10. At 1 both
        // values go back to rest; otherwise the chest would stay at 1.14 times its size.
        box.Rotation = at < 1 ? 10 * at * MathF.Sin(at * 3.5f * MathF.Tau) : 0;
        Scale = at < 1 ? 1 + 0.14f * at * at : 1;
    }, Ease.Linear);

    public void Burst()
    {
        box.Picture = UIGachaChestType.PictureOf(kind, isOpen: true);
        Squash(-0.24f);
        sparks.Burst(44);
    }

    public void Throw()
    {
        Squash(0.16f);
        sparks.Burst(16);
    }

    /// <summary>Shows how many cards are left. An empty chest shrinks away.</summary>
    public void ShowCardCount(int left)
    {
        cardsLeft.Active = left > 0;
        cardsLeft.Text = $"{left}";
        cardsLeft.ScaleTo(1.4f, 1, 0.3f, Ease.OutBack);
        if (left > 0) return;
        ScaleTo(0, 0.4f, Ease.InBack, delay: 0.45f);
    }

    /// <summary>
    /// Runs from the given value to 0. A value of 0.3 starts the box 1.21 wide and 0.7 high, and a
    /// negative one such as -0.24 starts it thin and tall, at 0.83 and 1.24.
    /// </summary>
    void Squash(float by) => Count(by, 0, 0.35f, at =>
    {
        box.ScaleX = 1 + 0.7f * at;
        box.ScaleY = 1 - at;
    }, Ease.OutBack);
}
