/*
 * Derives the hover cursor and the outline from the striker's current position, and holds the test
 * that the keyboard and click paths also use before touching the striker.
 */
namespace Strivane.Game;

// What the mouse pointer finds on the board: only the striker answers it.
public sealed partial class StrikerPowerHandler
{
    protected override Cursor Cursor
    {
        get
        {
            if (IsPulling || !CanTake || App.Input.Pointer.At is not { } at) return Cursor.Arrow;
            // Compared in world units, with the same radius OnPointerEnter uses, so the hand shows
            // only where a press is near enough to take hold.
            return Vec2.Distance(board.ToWorld(at), Striker.ipos) <= MinDistanceForStrikerSelection ? Cursor.Hand : Cursor.Arrow;
        }
    }

    protected override Contour Contour
    {
        get
        {
            var middle = board.ToDrawing(Striker.ipos);
            var radius = BoardMeasures.StrikerRadius * board.Unit;
            return new(new(middle.X - radius, middle.Y - radius, middle.X + radius, middle.Y + radius), radius);
        }
    }

    protected override bool IsStop => false;

    bool CanTake => isScreenStateRunning && board.Engine.GetCurrentState() == EngineState.WaitingForUserInput;
}
