using SkiaSharp;

namespace Strivane.Game;

/// <summary>What a seat, or a team's counter, is painted with.</summary>
public sealed record SeatColors(Fill OnTurn, Fill Waiting, SKColor Ring, SKColor Muted)
{
    public static readonly SeatColors
        Plain = new(Palette.PanelOnTurn, Palette.PanelWaiting, Palette.WaitingRing, Palette.Muted),
        OwnTeam = new(Palette.PanelChosen, Palette.Panel, Palette.WellLine, Palette.OnPlate),
        Rivals = new(Palette.Rivals, Palette.RivalsWaiting, Palette.RivalsRing, Palette.OnRivals);
}
