using Strivane.Stage;

namespace Strivane.Bench;

/// <summary>A board with 20 discs on it, all moving, each with its shadow.</summary>
sealed class MatchScene : Node
{
    readonly List<(Image Disc, Image Shadow, float Angle, float Reach)> bodies = [];
    float time;

    public MatchScene() : base("Match")
    {
        Add(new Image { Picture = "background", Fit = Fit.Cover });
        var board = Add(new Image("Board") { Picture = "board", Place = Place.At(0, 0, 1040, 1040) });
        for (var i = 0; i < 20; i++)
        {
            var size = i == 0 ? 60.3f : 44.4f;
            var shadow = board.Insert(i, new Image { Picture = "puck-shadow", Place = Place.At(0, 0, size * 1.25f, size * 1.25f) });
            var disc = board.Add(new Image { Picture = i == 0 ? "striker-star" : i == 1 ? "puck-queen" : i % 2 == 0 ? "puck-white" : "puck-black", Place = Place.At(0, 0, size, size) });
            bodies.Add((disc, shadow, i * 2.4f, 60 + 18 * i));
        }
        Move(0);
    }

    protected override void OnFrame(float time) => Move(time);

    void Move(float passed)
    {
        time += passed;
        foreach (var (disc, shadow, angle, reach) in bodies)
        {
            var (x, y) = (reach * MathF.Cos(angle + time), reach * MathF.Sin(angle + time));
            disc.Place = disc.Place with { X = x, Y = y };
            shadow.Place = shadow.Place with { X = x + 0.06f * disc.Width, Y = y - 0.12f * disc.Width };
        }
    }
}
