using static Strivane.Server.ChallengeStatus;

namespace Strivane.Server;

// The two answers that make a match, and the ways in which it comes to none.
sealed partial class Challenges
{
    const int Conflict = 409, TooFewCoins = 1;

    /// <summary>Seconds that a friend's yes waits for a challenger who has no line.</summary>
    const double ReturnsWithin = 3;

    object Answer(Player player, Form form)
    {
        var answer = (ChallengeStatus)form.Int("status");
        var challenge = Own(player, form) ?? throw RoomRefusal.Unknown();
        var isHisTurn = player.Id == challenge.Receiver
            ? challenge.Status == Sent && answer is Accepted or Declined
            : challenge.Status == Accepted && answer is Confirmed or Withdrawn;
        if (!isHisTurn) throw new Refused("status is not valid");
        var other = Players.Find(challenge.Other(player.Id));
        if (other == null) throw RoomRefusal.Unknown();

        if (answer is Declined or Withdrawn) End(challenge, answer, other.Id);
        else if (challenge.IsInvitation)
        {
            Rooms.Admit(player, challenge.GameId);
            End(challenge, Accepted);
        }
        else if (Agree(challenge, player, other) is { } refusal) return refusal;

        return new Dictionary<string, object?>(Fields(challenge, other))
        {
            ["status"] = (int)answer,
            ["gameId"] = answer is Declined or Withdrawn ? "" : challenge.GameId,
            ["roomMode"] = challenge.IsInvitation ? "CH4" : "CH",
        };
    }

    /// <summary>A yes of one of the two. If they can't play, that is answered and not thrown, since the other must hear of it.</summary>
    Reply? Agree(Challenge challenge, Player player, Player other)
    {
        // Two who have challenged each other, and both accepted, would each wait for the other's last word.
        var crossed = Between(challenge.Receiver, challenge.Sender) is { IsInvitation: false } found ? found : null;
        var isLastWord = challenge.Status == Accepted || crossed?.Status == Accepted;

        var obstacle = Lobbies.Obstacle(player, challenge.Terms);
        // Until his last word the challenger may be in another match, and leave it for this one, or be cut off for a moment.
        var canOtherPlay = !isLastWord || (LineOf(other.Id) != null && Lobbies.Obstacle(other, challenge.Terms) == null);
        if (obstacle != null || !canOtherPlay)
        {
            End(challenge, Impossible, other.Id);
            var flag = obstacle == "insufficient_coins" ? TooFewCoins : 0;
            return new Reply { Status = Conflict, Message = obstacle ?? "your friend can't play", Flag = flag };
        }
        if (!isLastWord)
        {
            challenge.Status = Accepted;
            challenge.Until = Now.AddSeconds(ConfirmWithin);
            AwaitEnd(challenge);
            Store.Put($"{challenge.Sender}-{challenge.Id}", new Agreed(challenge.Id), challenge.Until);
            Tell(challenge, other.Id);
            if (LineOf(other.Id) == null) AwaitReturn(challenge.Id);
            return null;
        }
        End(challenge, Confirmed, other.Id);
        if (crossed != null) End(crossed, Confirmed, player.Id, other.Id);
        Server.Get<OneAgainstOne>().Begin(challenge.Terms, [Players[challenge.Sender], Players[challenge.Receiver]], id: challenge.GameId);
        return null;
    }

    void AwaitReturn(string id) => After(ReturnsWithin, () =>
    {
        if (Store.Find<Challenge>(id) is { Status: Accepted } open && LineOf(open.Sender) == null) End(open, Impossible, open.Receiver);
    });

    // After a success his game forgets the id. If the match has begun meanwhile, he has paid for it, and must find back.
    void Leave(Player player, Form form)
    {
        if (player.LastGame is { IsRunning: true } game && game.Id == form.Text("gameId")) throw new Refused("the match has started");
        if (Own(player, form) is { } challenge) End(challenge, Impossible, challenge.Other(player.Id));
    }

    Challenge? Own(Player player, Form form)
    {
        var challenge = Store.Find<Challenge>(form.Text("challengeId"));
        return challenge != null && (challenge.Sender == player.Id || challenge.Receiver == player.Id) ? challenge : null;
    }
}
