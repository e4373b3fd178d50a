namespace Strivane.Kit;

/// <summary>
/// Covers the window, and in a wide one shows its children larger:
/// there the column is narrow, and words in its units are hard to read.
/// </summary>
public sealed class Closeup(string name = "Closeup") : Node(name)
{
    const float Most = 1.5f, FromWidth = 2048, Margin = 56, Steps = 20;

    /// <summary>The height of what has to stay in the window.</summary>
    public float Holds { get; set; }

    /// <summary>
    /// The zoom at which something so high still stands free in the window; in few steps, since each needs bitmaps of its own.
    /// </summary>
    public static float Of(App app, float height)
    {
        var fits = Math.Min(app.Width / FromWidth, (app.Height - 2 * Margin) / Math.Max(1, height));
        return Math.Clamp(MathF.Floor(fits * Steps) / Steps, 1, Most);
    }

    /// <summary>Takes the window's present shape; it does so by itself in every frame.</summary>
    public void Fit()
    {
        Zoom = Of(App, Holds);
        Place = Place.At(0, 0, App.Width / Zoom, App.Height / Zoom);
    }

    protected override void OnShow() => Fit();
    protected override void OnFrame(float time) => Fit();
}
