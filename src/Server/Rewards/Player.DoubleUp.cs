using System.Text.Json.Serialization;

namespace Strivane.Server;

// The rewards that a video may still double.
public sealed partial class Player
{
    [JsonInclude]
    internal Dictionary<string, Doubled> Doubles { get; set; } = [];

    /// <summary>Notes a reward that was just paid, in place of the last one of its type, such as "tsLevelUpReward".</summary>
    public void OfferDouble(string type, int coins, int cash = 0) => Doubles[type] = new(coins, cash);

    internal sealed record Doubled(int Coins, int Cash);
}
