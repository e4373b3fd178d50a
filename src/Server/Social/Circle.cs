namespace Strivane.Server;

/// <summary>Whom one player knows. It is stored beside the player, so that the calls which don't need it needn't read it.</summary>
sealed class Circle
{
    public List<string> Buddies { get; set; } = [];

    /// <summary>The requests that wait for his answer, the newest first.</summary>
    public List<BuddyRequest> Requests { get; set; } = [];

    /// <summary>Whom he has met at a table, the latest first.</summary>
    public List<string> Recent { get; set; } = [];

    internal IEnumerable<string> Met => Buddies.Union(Recent);

    public bool IsAskedBy(string player) => Requests.Exists(request => request.From == player);
}

sealed record BuddyRequest(string Id, string From);
