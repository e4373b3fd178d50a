using System.Text;
using System.Text.Json.Serialization;

namespace Strivane.Server;

/// <summary>
/// The answers that are given again to a call that comes again with its key. Each player has so many, and then his own oldest go.
/// </summary>
sealed class KeptAnswers(GameServer server)
{
    /// <summary>The oldest go a portion at a time, when a new one is full.</summary>
    public const int Portion = 32, Portions = 8;

    // A game may be offline for weeks before it sends its queue again.
    static readonly TimeSpan stay = TimeSpan.FromDays(60);

    public Response? Find(string id) =>
        server.Store.Find<Answered>(id) is { } before ? new(before.Status, Encoding.UTF8.GetBytes(before.Json)) : null;

    public void Keep(Player player, string id, Response response)
    {
        server.Store.Put(id, new Answered(response.Status, response.Text, player.LastAnswer), server.Now + stay);
        player.LastAnswer = id;
        if (++player.Answers % Portion == 0) EndPortion(player, id);
    }

    void EndPortion(Player player, string last)
    {
        var portions = server.Store.Get<FullPortions>(player.Id);
        portions.Ends.Add(last);
        if (portions.Ends.Count < Portions) return;
        var next = portions.Ends[0];
        portions.Ends.RemoveAt(0);
        while (next != null && server.Store.FindWhole<Answered>(next) is { } oldest)
        {
            server.Store.Remove<Answered>(next);
            next = oldest.Before;
        }
    }

    /// <param name="Before">The id of the same player's answer before this one.</param>
    sealed record Answered(int Status, string Json, string? Before = null);

    /// <summary>The last answer of each portion of a player's, the oldest first.</summary>
    sealed class FullPortions
    {
        public List<string> Ends { get; set; } = [];
    }
}

public sealed partial class Player
{
    [JsonInclude] internal int Answers { get; set; }
    [JsonInclude] internal string? LastAnswer { get; set; }
}
