namespace Strivane.Server;

// The end of a match: the one place where it is paid, counted and told to the other features.
abstract partial class Matches
{
    /// <summary>Seconds that a finished match stays, for the rematch and for who comes back late.</summary>
    const double Afterlife = 60;

    void Finish(OnlineMatch match, MatchResult result)
    {
        End(match);
        foreach (var (seat, entrant) in match.Entrants.Index())
        {
            if (entrant.Status != Status.Playing) continue;
            var gone = match.Board.Seats[seat].Gone;
            var status = gone == GameOverReason.Left || (gone != null && match.Terms.Seats > 2) ? Status.Exit
                : result.Winner == null ? Status.Draw
                : result.Winner == Seats.SideOf(seat) ? Status.Won
                : Status.Lost;
            Settle(match, seat, status, result.Reason);
        }
        House.Farewell(this, match);
    }

    /// <summary>
    /// For him who is gone while others play on, the match is over and lost. If those are only house players, it ends.
    /// </summary>
    void Release(OnlineMatch match, int seat)
    {
        Settle(match, seat, Status.Exit, match.Board.Seats[seat].Gone!.Value);
        if (!Array.Exists(match.Entrants, static entrant => entrant is { House: null, Status: Status.Playing })) End(match);
    }

    /// <summary>Nobody plans its next turn any longer. It stays a while for those who come back late.</summary>
    void End(OnlineMatch match)
    {
        match.EndedAt = Now;
        Unplan(match.Id);
        Lobbies.Recount();
        Store.Put(match.Id, match, until: Now.AddSeconds(Afterlife));
    }

    void Settle(OnlineMatch match, int seat, string status, GameOverReason reason)
    {
        var entrant = match.Entrants[seat];
        var terms = match.Terms;
        var xp = MatchRules.Table.Xp;
        entrant.Status = status;
        var player = Store.FindWhole<Player>(entrant.Id);
        if (player == null) return;

        // Who walks away, or lets his time run out, learns nothing: else giving up would be the fastest way to a level.
        var (coins, gained, letter) = status switch
        {
            Status.Won => (PrizeOf(match, seat), xp.Won, 'W'),
            Status.Draw => (terms.Fee, xp.Draw, 'D'),
            _ => (0, match.Board.Seats[seat].Gone == null ? xp.Lost : 0, 'L'),
        };
        // Nor does who wins because the other walks away at once: else two could take turns at that.
        var isGift = status == Status.Won && !entrant.HasShot;
        entrant.Xp = isGift ? 0 : gained;
        player.WinStreak = status switch
        {
            Status.Won => player.WinStreak + (isGift ? 0 : 1),
            Status.Draw => player.WinStreak,
            _ => 0,
        };
        player.Pay(status == Status.Won ? "prize" : "draw", coins);
        player.GainXp(entrant.Xp);
        var counter = $"{(terms.Seats > 2 ? "OMP2" : "OMP")}{(terms.IsBlackWhite ? "BW" : "FS")}{letter}";
        player.Results[counter] = player.Results.GetValueOrDefault(counter) + 1;
        // He whose time has run out in a team hasn't left it, and may not know yet that he has lost.
        var outcome = match.Board.Seats[seat].Gone == GameOverReason.TimeOut ? Status.Lost : status;
        player.LastGame = new(match.Id, Status.Finished, terms.GameType, coins, entrant.Xp, outcome);

        var pucks = match.Board.Seats[seat].Coins.Aggregate(new Tally(), (tally, id) => tally.With(match.Board.Pucks[id].tag, 1));
        var end = new MatchEnd(match.Id, terms, status, reason, pucks) { IsGift = isGift };
        if (entrant.House == null) foreach (var feature in Server.Features) feature.MatchEnded(player, end);
        entrant.Chest = end.Chest;
    }

    /// <summary>Who has won without his mate takes both shares.</summary>
    static int PrizeOf(OnlineMatch match, int seat) =>
        match.Terms.Prize * (match.Board.Seats[Seats.MateOf(seat, match.Terms.Seats)].Gone == null ? 1 : 2);

    /// <summary>A match that nobody has come back to was never played: the fees return.</summary>
    void Destroy(OnlineMatch match)
    {
        foreach (var entrant in match.Entrants.Where(entrant => entrant.Status == Status.Playing))
        {
            var player = Store.FindWhole<Player>(entrant.Id);
            if (player == null) continue;
            player.Pay("fee returned", match.Terms.Fee);
            player.LastGame = new(match.Id, Status.Destroyed, match.Terms.GameType, match.Terms.Fee);
        }
        Unplan(match.Id);
        Lobbies.Recount();
        Store.Remove<OnlineMatch>(match.Id);
    }
}
