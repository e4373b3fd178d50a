using System.Text.Json.Serialization;

namespace Strivane.Server;

/// <summary>
/// Guests who never did anything, such as a flood of logins, don't stay for ever. Whatever a player changes by a call or an event
/// keeps him for good.
/// </summary>
public sealed class Guests(GameServer server)
{
    /// <summary>How long he is kept whose token was never used, and for how long after each use: a game may be offline for weeks.</summary>
    public static readonly TimeSpan UnusedStay = TimeSpan.FromDays(1), IdleStay = TimeSpan.FromDays(60);

    /// <summary>Not each use is stored.</summary>
    static readonly TimeSpan grain = TimeSpan.FromDays(1);

    // The way to a player must never lead to nobody, so it goes first.
    static readonly TimeSpan afterHisDoor = TimeSpan.FromHours(1);

    internal Player Create()
    {
        var guest = server.Players.Create();
        guest.GoesAt = server.Now + UnusedStay;
        return server.Store.Put(guest.Id, guest, guest.GoesAt + afterHisDoor);
    }

    /// <summary>His token has been used; <paramref name="hasActed"/> if he has changed anything.</summary>
    internal void Meet(Player player, bool hasActed = false)
    {
        var until = server.Now + IdleStay;
        if (hasActed) Stay(player);
        else if (player.GoesAt < until - grain) Keep(player, until);
    }

    /// <summary>He is kept for good, if he wasn't yet.</summary>
    internal void Stay(Player player)
    {
        if (player.GoesAt == null) return;
        Keep(player, null);
        server.Get<Referrals>().Know(player.DeviceHash);
    }

    void Keep(Player player, DateTime? until)
    {
        player.GoesAt = until;
        server.Store.Put(player.Id, player, until + afterHisDoor);
        server.Players.KeepLedger(player);
        server.Tokens.Keep(player);
        server.Get<SignIn>().Keep(player);
    }
}

public sealed partial class Player
{
    /// <summary>When he is swept away if nothing more is heard of him; null for all but guests who never did anything.</summary>
    [JsonInclude] internal DateTime? GoesAt { get; set; }
}
