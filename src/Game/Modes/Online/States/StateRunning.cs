namespace Strivane.Game.Modes.Online;

/// <summary>One against one in play: the match ends when one of the two leaves, and the VIP lounge has voices.</summary>
public sealed class StateRunning(Game game) : OnlineRunning(game)
{
    // The message brings the last turn record. It is shown at once, for no shot is under way.
    protected override void OnGameExit()
    {
        var push = Events.ExitGame.data;
        if (Json.Read<ExitGame>(push).data._id == "")
        {
            Abandon();
            return;
        }
        Events.GameSync.SetInitialData(push);
        Match.Take(OnlineMatchMaker.Turn(game.Join, game.Record));
        game.SetLastGameStatus();
        BookResult();
        game.ChangeState(GameState.Over);
    }

    protected override void OnConnectedReceived()
    {
        base.OnConnectedReceived();
        if (game.IsVip) VcManager.instance?.JoinVC();
    }

    protected override void OnDisconnected()
    {
        base.OnDisconnected();
        if (game.IsVip) VcManager.instance?.LeaveVC();
    }

    protected override void OnStrikerNotEnabled() => ShowToastMessageForStrickerSelect();

    // While the player is asked for the microphone, the striker waits for a good reason, and there is no toast.
    void ShowToastMessageForStrickerSelect()
    {
        if (!(game.IsVip && VoiceChatConstants.isMicrophonePopupEnable)) game.ShowToast("Failed to enable striker");
    }
}
