namespace Strivane.Kit;

/// <summary>A puck or a striker with its shadow, as it lies on a surface.</summary>
public sealed class PuckPicture : Node
{
    readonly Image shadow, puck;

    public PuckPicture(Picture picture) : base("Puck")
    {
        Add(shadow = new Image("Shadow") { Picture = "puck-shadow" });
        Add(puck = new Image("Picture") { Picture = picture });
    }

    public Picture? Picture { get => puck.Picture; set => puck.Picture = value; }

    protected override void OnResize() => shadow.Place = Place.At(0.06f * Width, -0.12f * Width, 1.25f * Width, 1.25f * Width);
}
