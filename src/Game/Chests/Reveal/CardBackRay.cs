namespace Strivane.Game;

/// <summary>The rays behind a card, which turn slowly.</summary>
sealed class CardBackRay : Node
{
    const float DegreesASecond = -6;

    public CardBackRay(float y, float size) : base("CardBackRay")
    {
        Place = Place.At(0, y, size, size);
        Add(new Beams());
    }

    protected override void OnFrame(float time) => Rotation = (Rotation + DegreesASecond * time) % 360;
}
