using System.Text.Json.Serialization;

namespace Strivane.Server;

public sealed partial class Player
{
    /// <summary>Of his newest token for the voice line; no older one holds.</summary>
    [JsonInclude] internal string VoiceTokenHash { get; set; } = "";
}
