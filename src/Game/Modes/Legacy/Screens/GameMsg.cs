/*
 * Shows what each kind of puck is worth in free style: the plate is built at the first call, kept
 * on the board, popped in, and popped out again by a timer.
 */
namespace Strivane.Game.Modes.Legacy;

/// <summary>A line of text over the board of an older match, and a reminder of what the pucks count in free style.</summary>
public sealed class GameMsg : Node
{
    const float FadeTime = 0.3f, ShownFor = 2.4f;

    Delayed? fading;

    public GameMsg() : base("GameMsgAnimation") =>
        Add(txtMsg = new Label("TxtMsg") { Style = Letter.BannerTitle.Centered, Color = Palette.Ivory, Place = Place.At(0, 0, 900, 90) });

    public Label txtMsg { get; }

    /// <summary>Made when it is first played.</summary>
    public Node? _GameMsgAnimationFree { get; private set; }

    public void ShowPointsAnimation()
    {
        var match = GameController.Instance;
        if (match == null) return;
        var points = _GameMsgAnimationFree ??= match.Table.Board.Add(Points(match.Table.Board.Look));
        // A second call may come while the plate is still up. The earlier timer and tweens have to
        // go first, or they would hide it too soon.
        fading?.Cancel();
        points.StopTweens();
        // In black and white a plate left over from before is switched off too.
        points.Active = !match.IsBlackAndWhite;
        if (!points.Active) return;
        points.PopIn(FadeTime);
        fading = After(ShownFor, () => points.PopOut(FadeTime).Then(() => points.Active = false));
    }

    static Node Points(BoardLook look)
    {
        var plate = new Surface("GameMsgAnimationFreeStyle") { Radius = 40, Place = Place.At(0, 0, 600, 220) };
        foreach (var (column, kind) in new[] { CarromItemTag.B, CarromItemTag.W, CarromItemTag.Q }.Index())
        {
            // Columns 0, 1 and 2 give -180, 0 and 180, so the queen stands on the right.
            var x = 180 * (column - 1);
            var worth = 10 * new Tally().With(kind, 1).Score;
            plate.Add(new PuckPicture(look.Of(kind)) { Place = Place.At(x, 36, 88, 88) });
            plate.Add(new Label("Points", $"{worth}")
            {
                Style = Letter.AccountName.Centered,
                Color = Palette.Ivory,
                Place = Place.At(x, -56, 140, 60),
            });
        }
        return plate;
    }
}
