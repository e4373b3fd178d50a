using SkiaSharp;

namespace Strivane.Kit;

/// <summary>A small whole number as lit pips in a row.</summary>
public sealed class Pips(string name, int value, int most = 8) : Node(name)
{
    const float Step = 40, Gap = 6;

    public int Value { get; set => Change(ref field, value); } = value;

    protected override void Draw(Painter painter)
    {
        for (var i = 0; i < most; i++)
        {
            var pip = SKRect.Create(i * Step, (Height - 16) / 2, Step - Gap, 16);
            painter.Box(pip, 8, i < Value ? Palette.Pip : Palette.PipOff);
        }
    }
}
