using System.Text.Json.Serialization;

namespace Strivane.Server;

/// <summary>
/// All that the server knows of one player. A feature adds its fields in its own folder, as Player.Feature.cs; one that bears a
/// name of "newPlayer" in rules.json begins with that value.
/// </summary>
public sealed partial class Player
{
    readonly List<LedgerLine> unbooked = [];

    [JsonInclude] public string Id { get; internal set; } = "";
    public string Name { get; set; } = "";
    public DateTime Since { get; set; }
    public int Level { get; set; }
    public int Xp { get; set; }
    public int ChestUnlockKeys { get; set; }

    [JsonInclude] public int Coins { get; private set; }
    [JsonInclude] public int Cash { get; private set; }
    [JsonInclude] internal int LedgerLines { get; private set; }
    [JsonInclude] internal string? LastLedgerLine { get; private set; }

    /// <summary>For the pace of what he adds for good.</summary>
    [JsonInclude] internal DateTime StoredUntil { get; set; }

    /// <summary>The work under way has changed the purse.</summary>
    internal bool HasUnbooked => unbooked.Count > 0;

    /// <summary>The only way to the purse: what the player gets or, below zero, gives. Refuses what he doesn't have.</summary>
    public void Pay(string why, long coins, long cash = 0)
    {
        if (coins < -Coins) throw new Refused("insufficient_coins");
        if (cash < -Cash) throw new Refused("insufficient_cash");

        // The game counts in 32 bits. A purse that is full takes no more, but whatever pays into it still ends well.
        var line = new LedgerLine(why, (int)Math.Min(coins, int.MaxValue - Coins), (int)Math.Min(cash, int.MaxValue - Cash));
        if (line is { Coins: 0, Cash: 0 }) return;
        Coins += line.Coins;
        Cash += line.Cash;
        unbooked.Add(line);
    }

    /// <summary>Takes the purse that came with the table of beginnings into the ledger.</summary>
    internal void OpenLedger() => unbooked.Add(new("start", Coins, Cash));

    /// <summary>At the end of a piece of work: its payments are stored with it.</summary>
    internal void Book(Store store, DateTime now)
    {
        // The time leads, so that a batch's lines lie together in the file: by player, each would cost the disk a page.
        foreach (var line in unbooked)
        {
            var id = $"{now.Ticks}/{Id}/{++LedgerLines}";
            store.Put(id, line with { At = now, Before = LastLedgerLine }, KeptUntil ?? GoesAt);
            LastLedgerLine = id;
        }
        unbooked.Clear();
    }
}
