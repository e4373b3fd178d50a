using Status = Strivane.Game.EventJoinGame.PlayerInfo.Status;

namespace Strivane.Game.Modes.Online;

/// <summary>A player on the result, as the last turn record has that player: mine opens the chat, the opponent's asks to be buddies.</summary>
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
        Show(Contender.Of(playerInfo), status == Status.WON ? GameManager.Instance.onlineWinAmt : null, status is not (Status.WON or Status.DRAW));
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
