using System.Text.Json.Serialization;

namespace Strivane.Server;

// What a player may have only so much of in a day.
public sealed partial class Player
{
    [JsonInclude] internal DateOnly AllowanceDay { get; set; }
    [JsonInclude] internal Dictionary<string, long> Drawn { get; set; } = [];

    /// <summary>
    /// As much of what is wanted as today's limit leaves, and notes it. What is given back, below zero, makes room again.
    /// </summary>
    public long Draw(string what, long wanted, long limit, DateOnly today)
    {
        if (wanted == 0) return 0;
        if (AllowanceDay != today)
        {
            AllowanceDay = today;
            Drawn = [];
        }
        var drawn = Drawn.GetValueOrDefault(what);
        var granted = Math.Min(wanted, Math.Max(0, limit - drawn));
        Drawn[what] = drawn + granted;
        return granted;
    }

    /// <summary>What today's limit still leaves.</summary>
    public long Left(string what, long limit, DateOnly today)
    {
        var drawn = AllowanceDay == today ? Drawn.GetValueOrDefault(what) : 0;
        return Math.Max(0, limit - drawn);
    }
}
