using State = Strivane.Game.MainMenuUIPanelState;

namespace Strivane.Game;

// A player can leave a room or a search in many ways, and not all of them tell the server.
// So a line that is no longer used closes by itself, and that frees the seat.
public sealed partial class ParallelSocketManager
{
    const float UseCheckTime = 1, LongestUnused = 10;

    double usedAt;

    static State? Panel => LoadUnloadOnlineModePannel.GetInstance()?._OnlineCurrState;

    bool IsInUse => App.Scenes.Active == SocketTeamup.MatchScene
        || ResumeGameFunctionality.IsSearchOpen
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
