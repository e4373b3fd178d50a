namespace Strivane.Game.Modes.TeamUp;

/// <summary>
/// A simpler table of four. It shows preset lines and emojis whoever sends them, and keeps no history.
/// In free style all pucks fly to my team's counter.
/// </summary>
/// <remarks>The scene lays the full table; this one takes its place in <c>TeamUpGame.CreateHud</c>.</remarks>
public sealed class TeamupHudHandlerWrapper(TeamUpGame match, BoardView board) : TeamupHudHandler(match, board)
{
    EventJoinGame.PlayerInfo? Sender => game.Join.GetPlayer(game.LastSaid.sender);

    public override void OnReceiveChatMsg()
    {
        var line = game.LastSaid;
        if (line.src != (int)EventChatMsg.SourceType.IN_GAME || line.msg == "") return;
        var sender = Sender;
        if (sender == null) return;
        Seating[sender.placementId].ShowChatMsg(line.msg);
        if (sender.IsUser) HideChatButton();
    }

    public override void OnReceivedEmoji()
    {
        App.Log.Info($"Hud Emoji Msg:{game.LastSaid.msg}");
        if (game.LastSaid.IsEmoji && Sender is { } sender) AnimateEmoji(sender, game.LastSaid.index);
    }

    protected override void PlayCoinCollectedAnim(int shooter, Coin puck, bool isRev) =>
        base.PlayCoinCollectedAnim(game.Match.Settings.isBlackWhite ? shooter : game.Match.OwnSeat, puck, isRev);
}
