using Strivane.Wire;

namespace Strivane.Server;

/// <summary>A game's connection, as features know it.</summary>
public sealed class PlayerLine
{
    internal PlayerLine(ServerLine wire, string sender)
    {
        Wire = wire;
        Sender = sender;
        Blocks = sender == "" ? [] : Server.Sender.BlocksOf(sender);
        Kind = wire.Query.ContainsKey("socketVersion") ? LineKind.TeamUp : LineKind.Main;
        var opened = new Request("GET", "/") { Headers = new Dictionary<string, string> { ["Host"] = wire.Host }, Sender = sender };
        Query = new(opened, new(wire.Query));
    }

    /// <summary>The id of the player whose token opened it.</summary>
    public string Player { get; internal set; } = "";

    public LineKind Kind { get; }

    /// <summary>Its game plays the older match.</summary>
    public bool IsOlder => Wire.Query.GetValueOrDefault("codeBase") == "0";

    /// <summary>The fields with which it was opened.</summary>
    public Form Query { get; }

    /// <summary>The address by which the game came in, and can come again.</summary>
    public string Address => $"{(Wire.IsSecure ? "https" : "http")}://{Wire.Host}";

    internal ServerLine Wire { get; }

    /// <summary>As in <see cref="Request.Sender"/>.</summary>
    internal string Sender { get; }

    /// <summary>The blocks of addresses whose bounds hold for it: none, if it comes from this machine.</summary>
    internal string[] Blocks { get; }

    /// <summary>It waits for its turn to be read.</summary>
    internal bool IsToRead { get; set; }

    /// <summary>When it was last read, by the owner's clock.</summary>
    internal DateTime? ReadAt { get; set; }
}
