namespace Strivane.Game;

/// <summary>The rays behind a card. They turn slowly and then rest, for they fill the window, which is costly to draw.</summary>
sealed class CardBackRay : Node
{
    const float Degrees = -30, Seconds = 8;

    public CardBackRay(float y, float size) : base("CardBackRay")
    {
        Place = Place.At(0, y, size, size);
        Add(new Beams());
    }

    public void Turn() => TurnTo(Rotation + Degrees, Seconds, Ease.OutSine);

    protected override void OnShow() => Turn();
}
