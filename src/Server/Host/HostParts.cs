using System.Net;

namespace Strivane.Server;

/// <summary>Where and how a <see cref="Host"/> serves.</summary>
public sealed record HostParts(string Folder)
{
    public const int StandardPort = 3000;

    /// <summary>Null listens where the server did that this one follows, and else only for this machine.</summary>
    public IPAddress? Address { get; init; }

    /// <summary>
    /// This port or none at all; null takes that of the former server or else the standard one, and if a stranger sits there,
    /// any that is free.
    /// </summary>
    public int? Port { get; init; }

    /// <summary>Whether its program has no game, and so is of no use while another one serves.</summary>
    public bool IsAlone { get; init; }

    /// <summary>Whether POST /switch exists.</summary>
    public bool Switches { get; init; }

    /// <summary>Whether it may begin anew if nothing can be read of its players' database, and there is no copy.</summary>
    public bool MayBeginAnew { get; init; }

    /// <summary>
    /// Asks the owner of a lost database, naming the place for a copy: true begins anew, false tries once more. Null asks nobody.
    /// </summary>
    public Func<string, Task<bool>>? AskOwner { get; init; }

    /// <summary>What its pages tell players to type.</summary>
    public string Command { get; init; } = ServerParts.UsualCommand;

    public Action<string> Info { get; init; } = static _ => { };

    /// <summary>Told what whoever started the program should know.</summary>
    public Action<string> Warn { get; init; } = static _ => { };
}
