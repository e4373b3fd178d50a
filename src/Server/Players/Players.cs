namespace Strivane.Server;

/// <summary>Makes and finds the players.</summary>
public sealed class Players(GameServer server)
{
    /// <summary>A player as "newPlayer" in rules.json has him begin.</summary>
    public Player Create()
    {
        var player = Records.Read<Player>(Tables.Read("rules", "newPlayer"));
        player.Id = server.Parts.NewId();
        player.Since = server.Now;
        player.OpenLedger();
        return server.Store.Put(player.Id, player);
    }

    public Player? Find(string id) => server.Store.Find<Player>(id);

    /// <summary>
    /// The player whose record names this token or this way in. For when the record that should lead to him is damaged.
    /// </summary>
    public Player Naming(string link) => server.Store.Search<Player>(link) ?? throw new DamagedException($"The player of {link}");

    /// <summary>
    /// To be called before an unknown player counts as new. After a kill the file may be damaged; until it has been checked, his call
    /// waits at the doors.
    /// </summary>
    public void CheckNobodyIsMissed()
    {
        if (!server.Store.IsSure) throw new Refused("the server is checking its players") { Status = 503, IsForNow = true };
    }

    /// <summary>Refuses an id that is nobody's.</summary>
    public Player this[string id] => Find(id) ?? throw new Refused("no such player");

    /// <summary>Removes a player with his tokens and his ledger.</summary>
    public void Erase(Player player)
    {
        server.Tokens.Withdraw(player);
        foreach (var (id, _) in LinesBackwards(player)) server.Store.Remove<LedgerLine>(id);
        server.Store.Remove<Player>(player.Id);
    }

    /// <summary>Stores his ledger for as long as him.</summary>
    internal void KeepLedger(Player player)
    {
        foreach (var (id, line) in LinesBackwards(player)) server.Store.Put(id, line, player.GoesAt);
    }

    /// <summary>The last change of his purse for this reason.</summary>
    public LedgerLine? LastLine(Player player, string why) =>
        LinesBackwards(player).Select(static found => found.Line).FirstOrDefault(line => line.Why == why);

    public List<LedgerLine> Ledger(string id) => [.. LinesBackwards(this[id]).Select(found => found.Line).Reverse()];

    /// <summary>Adds up every ledger, and tells of each purse that differs from it.</summary>
    public List<string> Audit() =>
    [
        .. from player in server.Store.All<Player>()
           let lines = Ledger(player.Id)
           let sum = (Coins: lines.Sum(line => (long)line.Coins), Cash: lines.Sum(line => (long)line.Cash))
           where sum != (player.Coins, player.Cash)
           select $"{player.Id} has {player.Coins} coins and {player.Cash} cash, his ledger {sum.Coins} and {sum.Cash}",
    ];

    IEnumerable<(string Id, LedgerLine Line)> LinesBackwards(Player player)
    {
        for (var id = player.LastLedgerLine; id != null && server.Store.FindWhole<LedgerLine>(id) is { } line; id = line.Before)
            yield return (id, line);
    }
}
