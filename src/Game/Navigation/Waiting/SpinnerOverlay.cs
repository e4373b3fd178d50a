namespace Strivane.Game;

/// <summary>The spinner over the darkened screen.</summary>
public sealed class SpinnerOverlay : Overlay
{
    public SpinnerOverlay(string name) : base(name) => Add(new Spinner("ImgLoading"));
}
