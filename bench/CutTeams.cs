namespace Strivane.Bench;

/// <summary>
/// The same as <see cref="CutMatches"/> for two against two,
/// where players also leave, or let their turns run out, while the others play on.
/// </summary>
public sealed class CutTeams : CutMatches
{
    public override string Name => "cut-teams";

    protected override int Matches => 100;
    protected override int Seats => 4;
}
