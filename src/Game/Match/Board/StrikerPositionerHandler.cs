namespace Strivane.Game;

/// <summary>Keeps the sliders of the seats and the striker in step.</summary>
public sealed class StrikerPositionerHandler : Node
{
    readonly BoardView board;
    readonly Slider[] sliders;

    internal StrikerPositionerHandler(BoardView board) : base("StrikerPositionerHandler")
    {
        this.board = board;
        sliders = [.. Enumerable.Range(0, board.Engine.numberOfPlayers).Select(seat => new Slider("Slider" + seat) { Place = Place.At(0, 0, 702, 72) })];
    }

    /// <summary>The slider of a seat; the scene puts it straight below or above the board, in the board's column.</summary>
    public Slider GetSlider(int seat) => sliders[Math.Clamp(seat, 0, sliders.Length - 1)];
}
