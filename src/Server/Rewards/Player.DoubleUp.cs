using System.Text.Json.Serialization;

namespace Strivane.Server;

// The rewards that a video may still double.
public sealed partial class Player
{
    const int MostDoubles = 32;

    /// <summary>By type and reward, the oldest first. An older server kept one of each type, by that alone.</summary>
    [JsonInclude]
    internal OrderedDictionary<string, Doubled> Doubles { get; set; } = [];

    /// <summary>Notes a reward that was just paid.</summary>
    /// <param name="type">Such as "tsLevelUpReward".</param>
    /// <param name="reward">Which one of its type, such as that of a level.</param>
    public void OfferDouble(string type, int reward, int coins, int cash = 0)
    {
        var key = $"{type} {reward}";
        Doubles.Remove(key);
        Doubles.Add(key, new(coins, cash));
        if (Doubles.Count > MostDoubles) Doubles.RemoveAt(0);
    }

    /// <summary>Takes the reward out, so that it is doubled once. Who names none means the last of its type.</summary>
    internal Doubled? TakeDouble(string type, string reward)
    {
        var key = Doubles.Keys.LastOrDefault(key =>
            key == type || key == $"{type} {reward}" || (reward == "" && key.StartsWith($"{type} ", StringComparison.Ordinal)));
        if (key == null) return null;
        Doubles.Remove(key, out var taken);
        return taken;
    }

    internal sealed record Doubled(int Coins, int Cash);
}
