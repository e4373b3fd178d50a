namespace Strivane.Carrom;

/// <summary>What fell into a pocket.</summary>
public enum PocketedType
{
    None = 0,
    QueenPocketed = 1,
    BlackPocket = 2,
    WhitePocketed = 3,
    StrikerPocketed = 4,
}
