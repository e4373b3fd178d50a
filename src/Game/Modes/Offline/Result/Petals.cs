namespace Strivane.Game;

/// <summary>Petals that fall over the screen for a few seconds.</summary>
public sealed class Petals : Node
{
    const int Most = 28;
    const float Seconds = 3;

    static readonly Picture[] pictures = ["petal-marigold", "petal-ruby", "petal-marigold", "petal-ivory"];

    public Petals() : base("Petals") => TakesTouches = false;

    protected override void OnShow()
    {
        for (var i = 0; i < Most; i++)
        {
            var random = App.Random;
            var (x, size) = ((random.NextSingle() - 0.5f) * Width, 26 + 20 * random.NextSingle());
            var petal = Add(new Image("Petal") { Picture = pictures[i % pictures.Length], Rotation = 360 * random.NextSingle(), Place = Place.Top(x, size, size, size) });
            var (wait, fall) = (Seconds / 2 * random.NextSingle(), Seconds * (0.7f + 0.5f * random.NextSingle()));
            petal.MoveTo(x + 200 * (random.NextSingle() - 0.5f), -Height - size, fall, Ease.Linear, wait).Then(petal.Destroy);
            petal.TurnTo(petal.Rotation + 170, fall, Ease.InOutQuad, wait);
        }
    }
}
