namespace Strivane.Game.Modes.TeamUp;

/// <summary>A plainer table of four: it shows preset lines and emojis whoever sends them, keeps none, and in free style flies all pucks to my team.</summary>
/// <remarks>The scene lays the full table; this one takes its place in <c>TeamUpGame.CreateHud</c>.</remarks>
public sealed class TeamupHudHandlerWrapper(TeamUpGame match, BoardView board) : TeamupHudHandler(match, board)
{
    EventJoinGame.PlayerInfo? Sender => game.Join.GetPlayer(game.LastSaid.sender);

    public override void OnReceiveChatMsg()
    {
        if (game.LastSaid is not { src: (int)EventChatMsg.SourceType.IN_GAME, msg: not "" } line || Sender is not { } sender) return;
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
