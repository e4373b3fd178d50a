namespace Strivane.Game.Modes.Online;

/// <summary>One against one in play: who leaves ends the match, and the VIP lounge has voices.</summary>
public sealed class StateRunning(Game game) : OnlineRunning(game)
{
    // The push is the last turn record, and there is no shot to wait for.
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

    // The question for the microphone is reason enough for a striker that waits.
    void ShowToastMessageForStrickerSelect()
    {
        if (!(game.IsVip && VoiceChatConstants.isMicrophonePopupEnable)) game.ShowToast("Failed to enable striker");
    }
}
