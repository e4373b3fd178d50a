/*
 * Builds a label and a row of pips for each entry of one fixed table, then walks the same table in
 * Show to fill them. The order of the table thus sets both the place on screen and which value a
 * row gets.
 */
namespace Strivane.Game;

/// <summary>A striker's power, aim and time in ten pips each; what a higher level would add blinks.</summary>
public sealed class StrikerAttributes : Node
{
    public const float Tall = 3 * RowHeight;
    const float RowHeight = 40;
    const int PointsOfAPip = 10, PipsInARow = 10;

    static readonly (string Name, string Text, Func<EquipmentUpgrade, int> Of)[] values =
    [
        ("Power", "_Power", static level => level.power),
        ("Aim", "_Aim", static level => level.aim),
        ("Time", "_Time", static level => level.time),
    ];

    readonly Pips[] rows;

    public StrikerAttributes(SkiaSharp.SKColor ink) : base("ImgStrikerProperties") => rows = [.. values.Select((value, row) =>
    {
        Add(new Label($"{value.Name}Text", value.Text)
        {
            Style = Letter.Stat,
            Color = ink,
            Place = Place.Box(0, RowHeight * row, 112, RowHeight),
        });
        return Add(new Pips(value.Name, 0, PipsInARow) { Place = Place.Box(124, RowHeight * row, 400, RowHeight) });
    })];

    public void Show(EquipmentUpgrade? now, EquipmentUpgrade? coming = null)
    {
        foreach (var (pips, (_, _, of)) in rows.Zip(values))
        {
            // Whole division drops the remainder, so a power of 47 gives 4 pips. A missing level
            // counts as a new EquipmentUpgrade, whose values are 0.
            pips.Value = of(now ?? new()) / PointsOfAPip;
            pips.Coming = of(coming ?? new()) / PointsOfAPip;
        }
    }
}
