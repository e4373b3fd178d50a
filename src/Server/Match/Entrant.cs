namespace Strivane.Server;

/// <summary>A player in one match. He keeps the striker with which he came.</summary>
sealed record Entrant(string Id, StrikerStats Striker)
{
    /// <summary>How well a house player plays; null for a person.</summary>
    public AiLevel? House { get; init; }

    /// <summary>One of the players' words of <see cref="Server.Status"/>.</summary>
    public string Status { get; set; } = Server.Status.Playing;

    /// <summary>He has played a shot of his own. Without one, a win is only worth its prize.</summary>
    public bool HasShot { get; set; }

    /// <summary>What the end has brought him.</summary>
    public int Xp { get; set; }
    public ChestBox Chest { get; set; } = ChestBox.None;

    /// <summary>His answer to the rematch, once there is one.</summary>
    public Vote? Vote { get; set; }

    /// <summary>When his line ended; null while he has one.</summary>
    public DateTime? CutAt { get; set; }

    /// <summary>When a house player last said something.</summary>
    public DateTime SpokeAt { get; set; }
}
