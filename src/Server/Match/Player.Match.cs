using System.Text.Json.Serialization;

namespace Strivane.Server;

public sealed partial class Player
{
    public LastGame LastGame { get; set; } = new();

    /// <summary>For the pace of his matches.</summary>
    [JsonInclude] internal DateTime SeatedUntil { get; set; }

    /// <summary>How well he plays, if he is a house player.</summary>
    public AiLevel? House { get; set; }

    /// <summary>When he is swept away, with all that is stored beside him; a person never is.</summary>
    internal DateTime? KeptUntil => House == null ? null : Since.AddDays(HousePlayers.DaysKept);
}

/// <summary>The match that a player is in, or was in last.</summary>
/// <param name="Coins">What its end paid him: the prize, or the fee that came back.</param>
/// <param name="Outcome">Whether he has won, lost or left it, or it was a draw.</param>
public sealed record LastGame(string Id = "", string Status = "", string GameType = "", int Coins = 0, int Xp = 0, string Outcome = "")
{
    public bool IsRunning => Status == Server.Status.Running;

    /// <summary>As the profile has it.</summary>
    internal object Told() => new { _id = Id, status = Status, gameType = GameType, coins = Coins, xp = Xp, outcome = Outcome };
}
