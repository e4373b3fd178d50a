namespace Strivane.Server;

// Gifts from seat to seat. They only cost: the receiver gets nothing but the sight, so no coins can be handed on.
abstract partial class Matches
{
    /// <summary>What is put round a gift that the table is told of.</summary>
    protected virtual Envelope GiftEnvelope => Envelope.Long;

    object SendGift(Player player, Form form)
    {
        var match = Own(player, form, "game_id").Match;
        var seat = SeatAt(match, player);
        var id = form.Int("id");
        var sendAll = form.Flag("sendAll");
        var receiverId = form.Text("receiverId", "");
        var receiver = match.SeatOf(receiverId);
        var hasReceiver = sendAll ? match.Terms.Seats > 2 : receiver >= 0 && receiver != seat;
        if (!hasReceiver) throw new Refused("no such receiver");
        if (!TableTalk.PayGift(player, id, sendAll ? match.Terms.Seats - 1 : 1, out var balance)) return balance;
        PushAll(match, "inGameGift", new { index = id, userId = player.Id, receiverId, sendAll }, envelope: GiftEnvelope);
        Server.Get<Goals>().Count(player, Deed.Gift);
        return balance;
    }
}
