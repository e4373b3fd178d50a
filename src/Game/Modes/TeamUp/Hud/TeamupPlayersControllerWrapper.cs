namespace Strivane.Game.Modes.TeamUp;

/// <summary>The four seats, and the two counters in which each team's pucks and points are added up.</summary>
public sealed class TeamupPlayersControllerWrapper(TeamUpGame game, IEnumerable<TeamupPlayer> seats, IEnumerable<CoinCollection> counters)
    : TeamupPlayersController(game, seats)
{
    public const int MAX_TEAM_COUNT = Seats.Sides;

    readonly LockstepMatch match = game.Match;

    /// <summary>My team's counter comes first.</summary>
    public IReadOnlyList<CoinCollection> coinCollections { get; } = [.. counters];

    /// <summary>Shows the match's tallies on both counters.</summary>
    public void UpdateHudCoin()
    {
        for (var team = 0; team < MAX_TEAM_COUNT; team++)
        {
            var side = Seats.SideOf(match.OwnSeat + team);
            coinCollections[team].SetCoinsCount(match.Tallies[side]);
        }
    }
}
