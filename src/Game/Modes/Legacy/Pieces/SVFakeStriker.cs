/*
 * Draws a striker without a body, so nothing on the board can collide with it. A caller either
 * sets position frame by frame, or leaves the whole flight to MoveSVFakeStriker, which shows,
 * moves, fades and finally hides it.
 */
using System.Numerics;
using Strivane.Carrom.Legacy;

namespace Strivane.Game.Modes.Legacy;

/// <summary>A striker that is only a picture: it leaves the board while the real one comes in for the other side.</summary>
public class SVFakeStriker : Image
{
    readonly BoardView board;
    Tween? move;

    public SVFakeStriker(BoardView board, string name = "SVFakeStriker") : base(name)
    {
        this.board = board;
        Picture = board.Look.Striker(0);
        Active = false;
    }

    public Vector3 position
    {
        get;
        set
        {
            field = value;
            // The height is kept in the field but has no effect on the picture.
            var at = board.ToView(value.Flat());
            var size = 2 * BoardFrame.StrikerRadius * board.Unit;
            Place = Place.At(at.X, at.Y, size, size);
        }
    }

    public void Show() => Active = true;
    public void Hide() => Active = false;

    public void MoveSVFakeStriker(Vector3 argStartPos, Vector3 argEndPos, float argTime)
    {
        position = argStartPos;
        Show();
        // Otherwise two moves would both write the position, and the older would hide the picture
        // early.
        move?.Stop();
        move = Count(0, 1, argTime, MoveOn).Then(OnCompleteMoveSVFakeStriker);

        void MoveOn(float part)
        {
            position = Vector3.Lerp(argStartPos, argEndPos, part);
            // Fades slowly at first: 0.75 is left halfway, 0 at the end.
            Alpha = 1 - part * part;
        }
    }

    public void OnCompleteMoveSVFakeStriker() => Hide();
}
