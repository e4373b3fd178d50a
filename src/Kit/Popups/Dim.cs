namespace Strivane.Kit;

/// <summary>The veil behind a popup: it darkens the screen and keeps touches from it.</summary>
public sealed class Dim : Button
{
    readonly float opacity;

    public Dim(float opacity = 0.74f) : base("Dim")
    {
        this.opacity = opacity;
        Silent = true;
    }

    protected override void Draw(Painter painter) => painter.Box(new(0, 0, Width, Height), 0, Palette.Veil.Fade(opacity));
}
