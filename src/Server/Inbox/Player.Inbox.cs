namespace Strivane.Server;

// What a player has done with the entries of the inbox, by their ids.
public sealed partial class Player
{
    public List<string> InboxRead { get; set; } = [];
    public List<string> InboxClaimed { get; set; } = [];

    /// <summary>He has put these away: they aren't listed any more.</summary>
    public List<string> InboxAcknowledged { get; set; } = [];
}
