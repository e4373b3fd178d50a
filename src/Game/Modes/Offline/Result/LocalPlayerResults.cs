namespace Strivane.Game.Modes.Offline;

/// <summary>The table of this mode's result.</summary>
public sealed class LocalPlayerResults(LocalVsGameStateMain main) : ResultTable
{
    protected override MatchResult Result => main.Completed.Result;
    protected override MatchSettings Settings => main.Match.Settings;
    protected override bool IsComputer => main.IsComputerMode();

    /// <summary>Fills the table, once for each match, and returns the heading above it.</summary>
    public string SetLocalData() => Fill();

    protected override string NameOf(int seat) => main.Match.Settings.Seats[seat].Name;
    protected override string PictureOf(CarromItemTag kind) => main.Board.Look.Of(kind);
}
