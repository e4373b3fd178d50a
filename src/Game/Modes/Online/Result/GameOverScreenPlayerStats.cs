using Status = Strivane.Game.EventJoinGame.PlayerInfo.Status;

namespace Strivane.Game.Modes.Online;

/// <summary>A player on the result, as the last turn record has that player: mine opens the chat, the opponent's asks to be buddies.</summary>
public sealed class GameOverScreenPlayerStats : ResultSeat
{
    readonly Game game;
    EventJoinGame.PlayerInfo playerInfo = new();
    string gameId = "";

    public GameOverScreenPlayerStats(Game game, bool isUser) : base(isUser ? "P1" : "P2", isUser)
    {
        this.game = game;
        Action.Clicked.Add(this, isUser ? OnClickBtnChat : OnClickAddBuddy);
    }

    public void RefreshUIData(EventJoinGame.PlayerInfo playerInfo, Tally pucks)
    {
        (this.playerInfo, gameId) = (playerInfo, game.Record._id);
        var status = playerInfo.GetStatus();
        Show(Contender.Of(playerInfo), status == Status.WON ? GameManager.Instance.onlineWinAmt : null, status is not (Status.WON or Status.DRAW));
        ShowPucks(pucks, game.Board.Look);
        CheckForAddBuddy();
    }

    public void OnClickBtnChat()
    {
        if (game.NeedsLine()) FindUp<ScreenGameOver>()!.ShowChatPanl();
    }

    public void OnClickAddBuddy()
    {
        if (game.NeedsLine()) SocketAddBuddy.AddBuddyAPI(playerInfo.userId);
    }

    protected override void OnShow()
    {
        base.OnShow();
        SocketAddBuddy.Instance.OnAddRequestedPlayers.Add(this, CheckForAddBuddy);
        SocketAddBuddy.Instance.onAddRequestedPlayersGameOver.Add(this, AddRequestedPlayers);
    }

    protected override void OnHide()
    {
        base.OnHide();
        App.Find<SocketAddBuddy>()?.OnAddRequestedPlayers.Remove(CheckForAddBuddy);
        App.Find<SocketAddBuddy>()?.onAddRequestedPlayersGameOver.Remove(AddRequestedPlayers);
    }

    // Only now is it sent: a request may be refused.
    void AddRequestedPlayers(string userId)
    {
        if (userId != playerInfo.userId) return;
        RequestedPlayers.Of(gameId).Add(playerInfo.userId);
        game.ShowToast(Constant.strRequestSent);
        GameManager.Instance.firebaseManager.FireBuddyRequestEvent(
            game.IsVip ? FirebaseConstants.resultScreenVIPModeAddBuddyKey : FirebaseConstants.resultScreenAddBuddyKey);
        CheckForAddBuddy();
    }

    void CheckForAddBuddy()
    {
        if (!playerInfo.IsUser) Action.Active = RequestedPlayers.Of(gameId).Check(playerInfo) == RequestedPlayers.Standing.Stranger;
    }
}
