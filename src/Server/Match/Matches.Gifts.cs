namespace Strivane.Server;

// Gifts from seat to seat. They only cost: the receiver gets nothing but the sight, so no coins can be handed on.
abstract partial class Matches
{
    /// <summary>The flag of a gift that is refused because nobody sits there any longer.</summary>
    const int ReceiverLeft = 1;

    /// <summary>What is put round a gift that the table is told of.</summary>
    protected virtual Envelope GiftEnvelope => Envelope.Long;

    object SendGift(Player player, Form form)
    {
        var match = Own(player, form, "game_id").Match;
        var sender = match.Entrants[SeatAt(match, player)];
        var id = form.Int("id");
        var sendAll = form.Flag("sendAll");
        var receiverId = form.Text("receiverId", "");
        var receivers = Array.FindAll(match.Entrants, entrant => entrant != sender && (sendAll || entrant.Id == receiverId));
        if (receivers.Length == 0 || (sendAll && match.Terms.Seats == 2)) throw new Refused("no such receiver");

        // One may have left while the gift was on its way. Who is only cut off still has his seat.
        var present = receivers.Count(static receiver => receiver.Status != Status.Exit);
        if (present == 0) throw new Refused("the receiver has left", ReceiverLeft);
        if (!TableTalk.PayGift(player, id, present, out var balance)) return balance;
        PushAll(match, "inGameGift", new { index = id, userId = player.Id, receiverId, sendAll }, envelope: GiftEnvelope);
        Server.Get<Goals>().Count(player, Deed.Gift);
        return balance;
    }
}
