namespace Strivane.Game.Modes.TeamUp;

/// <summary>The four seats, and the two counters in which each team's pucks and points are added up.</summary>
public sealed class TeamupPlayersControllerWrapper(TeamUpGame game, IEnumerable<TeamupPlayer> seats, IEnumerable<CoinCollection> counters)
    : TeamupPlayersController(game, seats)
{
    public const int MAX_TEAM_COUNT = Seats.Sides;

    readonly LockstepMatch match = game.Match;

    /// <summary>The own team's first.</summary>
    public IReadOnlyList<CoinCollection> coinCollections { get; } = [.. counters];

    /// <summary>Brings both counters to the match's tallies.</summary>
    public void UpdateHudCoin()
    {
        for (var team = 0; team < MAX_TEAM_COUNT; team++) coinCollections[team].SetCoinsCount(match.Tallies[Seats.SideOf(match.OwnSeat + team)]);
    }
}
