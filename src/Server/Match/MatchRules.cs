namespace Strivane.Server;

/// <summary>The section "match" of rules.json.</summary>
sealed record MatchRules(MatchRules.Experience Xp, int TurnMilliseconds, int TeamUpTurnMilliseconds)
{
    public static MatchRules Table => Tables.Read<MatchRules>("rules", "match");

    /// <summary>The milliseconds that a player has for a shot; some strikers give more than others.</summary>
    public int WaitTime(OnlineMatch match, int seat) => (match.Terms.Seats > 2 ? TeamUpTurnMilliseconds : TurnMilliseconds)
        + match.Entrants[seat].Striker.ExtraMilliseconds();

    /// <summary>What the referee, and every game at the table, plays by.</summary>
    public static MatchSettings Settings(Terms terms, IEnumerable<Entrant> entrants, int breakingSide) => new()
    {
        scene = SceneState.OMP,
        gameType = terms.GameType,
        toss = breakingSide == 0 ? "Head" : "Tail",
        numberOfPlayers = terms.Seats,
        physics = terms.Seats > 2 ? CarromCustomPhyConfig.Standard().WithStiffSideWalls() : CarromCustomPhyConfig.Standard(),
        strikerPowers = [.. entrants.Select(entrant => entrant.Striker.TopSpeed())],
        missedTurnsAllowed = Configured.Read<int>($"settings.totalMissed{KindOf(terms)}"),
    };

    /// <summary>The word by which the settings name a kind of table.</summary>
    static string KindOf(Terms terms)
    {
        if (terms.Seats > 2) return "2v2";
        return terms.IsVip ? "VIP" : "1v1";
    }

    internal sealed record Experience(int Won, int Draw, int Lost);
}
