using System.Security.Cryptography;

namespace Strivane.Server;

/// <summary>What a server stands on. As it is, it suits tests: a store in memory, no log.</summary>
public sealed record ServerParts
{
    public const string UsualCommand = "./play";

    /// <summary>It outlives the server: who opened it closes it.</summary>
    public Store Store { get => field ??= new(); init; }

    public Action<string> Log { get; init; } = static _ => { };
    public Random Random { get; init; } = new();

    /// <summary>Names a player, a match or a room by 24 hexadecimal digits. Records are listed in the order of their ids.</summary>
    public Func<string> NewId { get; init; } = static () => RandomNumberGenerator.GetHexString(24, lowercase: true);

    /// <summary>Where the pictures and other files lie that games fetch.</summary>
    public string Assets { get; init; } = Path.Combine(AppContext.BaseDirectory, "assets");

    /// <summary>The two letters of the country in which it stands; empty if nobody knows.</summary>
    public string Country { get; init; } = RemoteConfiguration.CountryOfThisMachine();

    /// <summary>
    /// The pair with which the inbox's answers are encrypted, of 32 and 16 letters; the games have the same in their settings.
    /// </summary>
    public string InboxKey { get; init; } = Environment.GetEnvironmentVariable("STRIVANE_INBOX_KEY") ?? "StrivaneInboxServerSharedKey0001";
    public string InboxVector { get; init; } = Environment.GetEnvironmentVariable("STRIVANE_INBOX_VECTOR") ?? "StrivaneInbox001";

    /// <summary>Finds the address by which other machines reach it; null where none can.</summary>
    public Func<System.Net.IPAddress?> NetworkAddress { get; init; } = static () => null;

    /// <summary>What its pages tell players to type; the texts themselves say ./play.</summary>
    public string Command { get; init; } = UsualCommand;

    /// <summary>Whether POST /switch exists.</summary>
    public bool Switches { get; init; }
}
