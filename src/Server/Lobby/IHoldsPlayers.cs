namespace Strivane.Server;

/// <summary>A feature in which people wait for a match or play one, and so count as players of a lobby.</summary>
interface IHoldsPlayers
{
    /// <summary>Once for each person; house players don't count.</summary>
    IEnumerable<Terms> Present { get; }
}
