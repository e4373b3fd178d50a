/*
 * Shows a row of star images that the constructor makes once; setting Full swaps their pictures,
 * and Drop animates the full ones.
 */
namespace Strivane.Kit;

/// <summary>A rating: so many full stars of a few.</summary>
public sealed class Stars : Node
{
    readonly Image[] stars;

    public Stars(string name, int full, int most = 3, float size = 72, float? step = null) : base(name)
    {
        // By default stars of 72 stand 78 apart, so three take 2 * 78 + 72 = 228.
        var apart = step ?? size * 78 / 72;
        Place = Place.At(0, 0, apart * (most - 1) + size, size);
        stars = new Image[most];
        for (var i = 0; i < most; i++)
            stars[i] = Add(new Image($"Star{i + 1}") { Place = Place.Left(i * apart + size / 2, 0, size, size) });
        // Comes last, because the setter writes to the stars made above.
        Full = full;
    }

    public int Full
    {
        get;
        set
        {
            field = value;
            for (var i = 0; i < stars.Length; i++) stars[i].Picture = i < value ? "star-full" : "star-empty";
        }
    }

    /// <summary>Drops the full stars in, one after another.</summary>
    public void Drop()
    {
        for (var i = 0; i < Full; i++)
        {
            // Hidden at once, since each star waits 0.15 seconds longer than the one before it to
            // fade in.
            stars[i].Alpha = 0;
            stars[i].FadeTo(1, 0.1f, delay: 0.15f * i);
            stars[i].Scale = 1.6f;
            stars[i].ScaleTo(1, 0.35f, Ease.OutBack, 0.15f * i);
        }
    }
}
