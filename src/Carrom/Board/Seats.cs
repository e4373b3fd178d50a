namespace Strivane.Carrom;

/// <summary>
/// Seats and sides: who sit opposite each other at a board for four play together; at a board for two each seat is a side.
/// </summary>
public static class Seats
{
    public const int Sides = 2;

    public static int SideOf(int seat) => seat % Sides;

    /// <summary>The other seat of the same side; at a board for two the seat itself.</summary>
    public static int MateOf(int seat, int seats) => (seat + Sides) % seats;
}
