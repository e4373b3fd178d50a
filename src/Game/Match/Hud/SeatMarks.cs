namespace Strivane.Game;

/// <summary>
/// Shows the two players at the sides once more, on the board's frame, since in the column their seats stand elsewhere.
/// It shares the board's spot.
/// </summary>
public sealed class SeatMarks : Node, IFolds
{
    readonly (PlayerPanel Seat, Avatar Mark)[] marks;

    public SeatMarks(PlayerPanel left, PlayerPanel right) : base("SeatMarks") => marks =
    [
        (left, Add(new Avatar("Left") { Place = Place.Left(33, 0, 60, 60) })),
        (right, Add(new Avatar("Right") { Place = Place.Right(-33, 0, 60, 60) })),
    ];

    public void Fold(bool isWide) => Active = !isWide;

    protected override void OnShow() => Follow();
    protected override void OnFrame(float time) => Follow();

    void Follow()
    {
        foreach (var (seat, mark) in marks)
        {
            mark.Picture = seat.Avatar.Picture;
            mark.Alpha = seat.Avatar.Alpha;
            mark.Ring = seat.IsOnTurn ? Palette.TealLine : Palette.RivalsRing;
        }
    }
}
