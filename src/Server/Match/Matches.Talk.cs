namespace Strivane.Server;

// What the players say to each other.
abstract partial class Matches
{
    /// <summary>Passes on the line in the field "msg".</summary>
    protected void Chat(Player player, OnlineMatch match, Form form)
    {
        var line = TableTalk.Line(player, form, Now);
        Say(match, match.SeatOf(player.Id), line, (ChatSource)form.Int("src", 0, 0, (int)ChatSource.Typed));
        House.Hear(this, match, line);
        Server.Get<Goals>().Count(player, Deed.ChatLine(match.Id));
    }

    /// <summary>Shows an emoji, if he can pay for it, and answers his balance.</summary>
    protected object Emote(Player player, OnlineMatch match, int emoji)
    {
        if (!TableTalk.PayEmoji(player, emoji, out var balance)) return balance;
        ShowEmoji(match, match.SeatOf(player.Id), emoji);
        House.Hear(this, match, $"{emoji}");
        return balance;
    }
}
