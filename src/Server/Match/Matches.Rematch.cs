namespace Strivane.Server;

// The vote on a rematch.
abstract partial class Matches
{
    /// <summary>Seconds that a game waits for the others after its player has accepted. Later he may be anywhere.</summary>
    const double AcceptanceHolds = 30;

    protected virtual double RematchLoadingTime => LoadingTime;

    /// <summary>Counts a seat's answer. When all have accepted the new match begins, and the other side breaks.</summary>
    public void Cast(OnlineMatch match, int seat, Vote vote)
    {
        match = Take(match);
        if (vote != Vote.Accept)
        {
            if (match.Entrants[seat].Vote is null or Vote.Accept) Note(match, seat, vote);
            return;
        }
        if (match.Entrants[seat].Vote == Vote.Accept) return;
        Note(match, seat, CanPlayAgain(match, seat) ? vote : Vote.Unable);
        if (match.Entrants[seat].Vote != Vote.Accept) return;

        // He shouldn't wait for somebody who won't come.
        foreach (var other in Enumerable.Range(0, match.Entrants.Length).Where(other => !CanPlayAgain(match, other)))
            Note(match, other, match.Entrants[other].Vote == Vote.Decline ? Vote.Decline : Vote.Unable);

        if (match.Entrants.All(entrant => entrant.Vote == Vote.Accept)) BeginRematch(match);
        else if (!match.IsRematchOff) AwaitOthers(match, seat);
    }

    /// <summary>Nobody has refused a rematch, and nothing keeps anybody from it.</summary>
    public bool CanAllPlayAgain(OnlineMatch match) => Enumerable.Range(0, match.Entrants.Length).All(seat => CanPlayAgain(match, seat));

    /// <summary>The acknowledgement of a seat's vote, as it was counted; null for games that would take it for a second vote.</summary>
    protected virtual object? Receipt(OnlineMatch match, int seat, Vote vote) => null;

    protected static object VoteRecord(OnlineMatch match, int seat, Vote vote) =>
        new { game_id = match.Id, playAgain = (int)vote, userId = match.Entrants[seat].Id };

    object? PlayAgain(Player player, Form form)
    {
        var vote = form.Flag("playAgain") ? Vote.Accept : Vote.Decline;
        if (vote == Vote.Accept && Look(form.Text("game_id")) == null && RunningOf(player) is { } rematch)
        {
            // His line was lost before he heard that it has begun, so he agrees again. Any sooner, it is only a second click.
            if (Now > rematch.BegunAt.AddSeconds(1)) Rejoin(rematch, player);
            return null;
        }
        var (match, seat) = Own(player, form, "game_id");
        if (match.IsRunning) throw new Refused("the match is running");
        Cast(match, seat, vote);
        return Receipt(match, seat, Look(match.Id)?.Entrants[seat].Vote ?? Vote.Accept);
    }

    // No rematch follows a match that broke off. A match of four may have ended without one of its players: who votes all the same
    // learns that he can't play.
    bool IsOffered(OnlineMatch match) =>
        Now < match.EndedAt?.AddSeconds(Afterlife)
        && match.Board.Result is { Reason: not (GameOverReason.Left or GameOverReason.TimeOut) };

    bool CanPlayAgain(OnlineMatch match, int seat) =>
        IsOffered(match)
        && match.Board.Seats[seat].Gone == null
        && match.Entrants[seat] is { Vote: null or Vote.Accept } entrant
        && (entrant.House != null || LineOf(entrant.Id) != null || IsExpected(entrant))
        && Store.FindWhole<Player>(entrant.Id) is { } player
        && player.LastGame.Id == match.Id
        && Lobbies.Obstacle(player, match.Terms) == null;

    /// <summary>Who has just been cut off may yet come back and answer.</summary>
    bool IsExpected(Entrant entrant) => entrant.Vote == null && Now < entrant.CutAt?.AddSeconds(ReturnsWithin);

    void Note(OnlineMatch match, int seat, Vote vote)
    {
        match.Entrants[seat].Vote = vote;
        TellVote(match, seat, vote);
    }

    void AwaitOthers(OnlineMatch match, int seat)
    {
        var id = match.Id;
        House.AnswerRematch(this, match);
        After(AcceptanceHolds, () =>
        {
            if (Look(id) is { IsRematchOff: false } found) Cast(found, seat, Vote.Unable);
        });
    }

    // The old match goes at once: no late word about it can reach those who play the new one.
    void BeginRematch(OnlineMatch match)
    {
        var whiteSide = match.Board.Settings.GetPlayerCoinTypeOnIndex(0) == CarromItemTag.W ? 0 : 1;
        Store.Remove<OnlineMatch>(match.Id);
        Begin(match.Terms, [.. match.Entrants.Select(entrant => Players[entrant.Id])], 1 - whiteSide, RematchLoadingTime);
    }
}
