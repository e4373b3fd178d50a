namespace Strivane.Server;

/// <summary>A match as it is stored: all that is needed to go on with it, also for the next server.</summary>
sealed class OnlineMatch
{
    public required string Id { get; init; }
    public required LineKind Kind { get; init; }
    public required Terms Terms { get; init; }
    public required DateTime BegunAt { get; init; }

    /// <summary>By seat.</summary>
    public required Entrant[] Entrants { get; init; }

    /// <summary>The board as the players were last told of it.</summary>
    public required StoredMatch Board { get; set; }

    /// <summary>The seat of who shoots in this turn, or shot last.</summary>
    public int Shooter { get; set; }

    /// <summary>Pucks that the seat at turn has earned since the turn came to it.</summary>
    public int Run { get; set; }

    /// <summary>How the turn before this one went.</summary>
    public TurnOutcome Outcome { get; set; } = TurnOutcome.Pass;
    public int[] Events { get; set; } = [];
    public Shot? LastShot { get; set; }

    /// <summary>This turn's shot, while the screens show it; its verdict is held back until they have.</summary>
    public Shot? Rolling { get; set; }

    /// <summary>When the pieces of the newest shot rest on the screens.</summary>
    public DateTime RestsAt { get; set; }

    public DateTime? EndedAt { get; set; }

    public bool IsRunning => EndedAt == null;
    public bool IsRematchOff => Array.Exists(Entrants, entrant => entrant.Vote is Vote.Decline or Vote.Unable);
    public int TurnNo => Board.TurnNo;

    /// <summary>-1 for a stranger.</summary>
    public int SeatOf(string player) => Array.FindIndex(Entrants, entrant => entrant.Id == player);

    /// <summary>The persons at the table: neither house players nor those who have left.</summary>
    public IEnumerable<Entrant> People() =>
        Entrants.Where((entrant, seat) => entrant.House == null && Board.Seats[seat].Gone != GameOverReason.Left);
}
