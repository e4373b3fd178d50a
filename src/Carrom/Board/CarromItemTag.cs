namespace Strivane.Carrom;

/// <summary>What a body on the board is: white and black pucks, the queen, and the rest.</summary>
public enum CarromItemTag
{
    W,
    B,
    Q,
    Board,
    Striker,
    Pocket,
    NAN,
}
