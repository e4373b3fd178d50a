/*
 * Shows progress from 0 to 1 as a striker sliding along a bar. Share is the input: its setter
 * moves striker, shadow and bar together, and FillTo drives that setter through a tween.
 */
namespace Strivane.Game;

/// <summary>Progress as a shot: the striker is the head of the bar, a pocket its end.</summary>
public sealed class LoadingBar : Node
{
    const float Start = 40, End = 788; // of the striker's middle

    readonly ProgressBar bar;
    readonly Image shadow, striker;

    public LoadingBar() : base("LoadingBar")
    {
        Add(bar = new ProgressBar { Place = Place.At(0, 0, 816, 56) });
        Add(new Box("Pocket")
        {
            Fill = Palette.Pocket,
            Radius = 22,
            Border = Palette.Brass,
            BorderWidth = 4,
            Place = Place.Left(End, 0, 44, 44),
        });
        Add(shadow = new Image("Shadow") { Picture = "puck-shadow", Place = Place.Left(0, -9, 120, 120) });
        Add(striker = new Image("Striker") { Picture = "striker-marigold", Place = Place.Left(0, 0, 96, 96) });
        // Comes last, for the setter needs the three parts made above.
        Share = 0;
    }

    public float Share
    {
        get;
        set
        {
            field = value;
            striker.X = Start + value * (End - Start);
            shadow.X = striker.X + 5;
            // The bar fills to the striker's middle, not to the value itself: 0 gives 40 / 816,
            // about 0.05, and 1 gives 788 / 816, about 0.97.
            bar.Share = striker.X / 816;
        }
    }

    public Tween FillTo(float share, float seconds) => Count(Share, share, seconds, value => Share = value, Ease.OutCubic);
}
