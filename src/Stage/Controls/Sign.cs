using Material.Icons;

namespace Strivane.Stage;

/// <summary>A sign of one colour: a Material icon, or a picture drawn in white.</summary>
public readonly record struct Sign(MaterialIconKind? Kind, Picture? Picture = null)
{
    public static implicit operator Sign(MaterialIconKind kind) => new(kind);
    public static implicit operator Sign(Picture picture) => new(null, picture);
}
