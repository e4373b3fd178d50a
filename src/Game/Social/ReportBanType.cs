namespace Strivane.Game;

/// <summary>Whether a ban ends.</summary>
public enum ReportBanType
{
    None,
    Temp,
    PARAMENT,
}
