using State = Strivane.Game.MainMenuUIPanelState;

namespace Strivane.Game;

// Many ways lead away from a room or a search, and not all say goodbye: a line that nobody uses ends by itself, and frees its seat.
public sealed partial class ParallelSocketManager
{
    const float UseCheckTime = 1, LongestUnused = 10;

    double usedAt;

    static State? Panel => LoadUnloadOnlineModePannel.GetInstance()?._OnlineCurrState;

    bool IsInUse => App.Scenes.Active == SocketTeamup.MatchScene
        || Panel is State.SearchingPlayerPannel or State.OtherPlayerStats
        || (Panel is State.NewLobby or State.PanelPrivateRoomCode && Membership == null)
        || Hub.resumeGameFunctionality.CanResumeGame() == ResumeGameFunctionality.TeamUp
        || PVPNotificationHandler.instance.FindDown<ChallengeAnswer>() != null;

    void WatchUse()
    {
        usedAt = App.Time;
        Cancel(CheckUse);
        Every(UseCheckTime, CheckUse);
    }

    void CheckUse()
    {
        if (IsInUse) usedAt = App.Time;
        if (App.Time < usedAt + LongestUnused) return;
        Cancel(CheckUse);
        if (isConnected && Membership != null) EmitExitRoom();
        else DisconnectSocketDontLeaveLobby();
    }
}
