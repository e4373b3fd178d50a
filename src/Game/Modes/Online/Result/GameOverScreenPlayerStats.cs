using Status = Strivane.Game.EventJoinGame.PlayerInfo.Status;

namespace Strivane.Game.Modes.Online;

/// <summary>
/// A player on the result, as the last turn record describes him. The button at my picture opens the chat,
/// the one at the opponent's asks him to be a buddy.
/// </summary>
public sealed class GameOverScreenPlayerStats : ResultSeat
{
    readonly Game game;

    public GameOverScreenPlayerStats(Game game, bool isUser) : base(isUser ? "P1" : "P2", isUser)
    {
        this.game = game;
        Action.Clicked.Add(this, isUser ? OnClickBtnChat : OnClickAddBuddy);
    }

    public void RefreshUIData(EventJoinGame.PlayerInfo playerInfo, Tally pucks)
    {
        Seat(playerInfo, game.Record._id);
        var status = playerInfo.GetStatus();
        long? coins = status == Status.WON ? GameManager.Instance.onlineWinAmt : null;
        Show(Contender.Of(playerInfo), coins, hasLost: status is not (Status.WON or Status.DRAW));
        ShowPucks(pucks, game.Board.Look);
    }

    public void OnClickBtnChat()
    {
        if (game.NeedsLine()) FindUp<ScreenGameOver>()!.ShowChatPanl();
    }

    public void OnClickAddBuddy()
    {
        if (game.NeedsLine()) SocketAddBuddy.AddBuddyAPI(playerInfo.userId);
    }

    protected override void OnRequestSent()
    {
        game.ShowToast(Constant.strRequestSent);
        GameManager.Instance.firebaseManager.FireBuddyRequestEvent(
            game.IsVip ? FirebaseConstants.resultScreenVIPModeAddBuddyKey : FirebaseConstants.resultScreenAddBuddyKey);
    }
}
