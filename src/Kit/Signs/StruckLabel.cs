namespace Strivane.Kit;

/// <summary>An amount or a price that no longer holds, with a line through it.</summary>
public sealed class StruckLabel : Label
{
    public StruckLabel(string name, string text, float size) : base(name, text)
    {
        Style = Letter.Stat.At(size);
        Color = Palette.Muted;
        SnugTo = 260;
        Place = Place.At(0, 0, 0, 1.2f * size);
    }

    protected override void Draw(Painter painter)
    {
        base.Draw(painter);
        painter.Box(new(-2, Height / 2 - 1.25f, Width + 2, Height / 2 + 1.25f), 1, Color);
    }
}
