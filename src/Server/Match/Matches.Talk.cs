namespace Strivane.Server;

// What the players say to each other.
abstract partial class Matches
{
    /// <summary>Passes on the line in the field "msg".</summary>
    protected void Chat(Player player, OnlineMatch match, Form form)
    {
        var mayGuestsWrite = Server.Get<RemoteConfiguration>().Read<int>("settings.customchat_fb_only") != 1;
        var seat = SeatAt(match, player);
        var line = TableTalk.Line(player, form, Now, mayGuestsWrite);
        Say(match, seat, line, (ChatSource)form.Int("src", 0, 0, (int)ChatSource.Typed));
        House.Hear(this, match, line);
        Server.Get<Goals>().Count(player, Deed.ChatLine(match.Id));
    }

    /// <summary>Shows an emoji, if he can pay for it, and answers his balance.</summary>
    protected object Emote(Player player, OnlineMatch match, int emoji)
    {
        var seat = SeatAt(match, player);
        TableTalk.Speak(player, Now);
        if (!TableTalk.PayEmoji(player, emoji, out var balance)) return balance;
        ShowEmoji(match, seat, emoji);
        House.Hear(this, match, $"{emoji}");
        return balance;
    }

    /// <summary>
    /// Refuses who has left the table, or gone on to another: he would pay for what he never sees, and be heard unanswered.
    /// </summary>
    static int SeatAt(OnlineMatch match, Player player) =>
        player.LastGame.Id == match.Id && HasSeat(match, player) ? match.SeatOf(player.Id) : throw new Refused("the match is over");
}
