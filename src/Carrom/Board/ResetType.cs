namespace Strivane.Carrom;

/// <summary>What the pucks are put back to.</summary>
public enum ResetType
{
    SIXPUCK,
    NINEPUCK,
    CLEARALL,
    NAN,
}
