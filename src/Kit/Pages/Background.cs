namespace Strivane.Kit;

/// <summary>The night courtyard behind every screen: it covers the window whatever its shape.</summary>
public sealed class Background : Image
{
    public Background(Picture? picture = null) : base("Background")
    {
        Picture = picture ?? "background";
        Fit = Fit.Mirrored;
    }
}
