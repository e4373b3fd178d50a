namespace Strivane.Server;

// Players whose line ends while they sit at a table, and come back or don't.
abstract partial class Matches
{
    /// <summary>Seconds within which a game that is cut off on the result screen is expected back.</summary>
    protected virtual double ReturnsWithin => 3;

    // Who has agreed to a rematch would keep the others waiting: his game gives the offer up by itself.
    protected internal override void Disconnected(Player player, PlayerLine line)
    {
        if (Look(player.LastGame.Id) is not { } found) return;
        var match = Take(found);
        var id = match.Id;
        var seat = match.SeatOf(player.Id);
        match.Entrants[seat].CutAt = Now;
        if (match.Entrants[seat].Vote == Vote.Accept) DeclineFor(match, seat);
        else After(ReturnsWithin, () =>
        {
            if (Look(id) is { } later && later.Entrants[seat].CutAt?.AddSeconds(ReturnsWithin) <= Now) DeclineFor(later, seat);
        });
    }

    protected internal override void Connected(Player player, PlayerLine line)
    {
        if (Look(player.LastGame.Id) is not { } found) return;
        var match = Take(found);
        var own = match.SeatOf(player.Id);
        match.Entrants[own].CutAt = null;
        // The next tick may be some seconds away.
        if (ClockOf(match) is { } ends) PushAll(match, "gameTimer", Records(match).Clock(ends, Now), but: own);
        if (match.IsRunning || !IsOffered(match)) return;
        // What the others have answered meanwhile.
        foreach (var (seat, entrant) in match.Entrants.Index())
            if (entrant.Vote is { } vote && seat != own) Push(player, "playAgainV1", VoteRecord(match, seat, vote));
        // If he comes too late, his game mustn't offer any longer what can't be.
        if (match.Entrants[own].Vote == Vote.Decline) Push(player, "playAgainV1", VoteRecord(match, own, Vote.Decline));
    }

    void DeclineFor(OnlineMatch match, int seat)
    {
        if (!match.IsRunning && IsOffered(match)) Cast(match, seat, Vote.Decline);
    }
}
