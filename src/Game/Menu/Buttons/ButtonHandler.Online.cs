/*
 * Moves the menu between the panels that lead to an online match and keeps the chosen game type
 * and mode in the shared game manager. The click handlers go through Step, which changes the panel
 * and then writes the type; joining a lobby also sends the request to the server.
 */
using State = Strivane.Game.MainMenuUIPanelState;

namespace Strivane.Game;

// The steps to an online match, one panel after the other.
public sealed partial class ButtonHandler
{
    static LoadUnloadOnlineModePannel? Navigator => LoadUnloadOnlineModePannel.GetInstance();

    public void OnClickOnline_GlobalMode() => Step(State.GameTypePannel, GameType.blackAndWhite, "<Color=red> Global   </Color>");
    public void OnClickOnline_PlayWithFriendsMode() => Step(State.GameTypePannel, GameType.freeStyle, "<Color=red> freeStyle </Color>");
    public void OnClickOnline_BlackWhiteMode() =>
        Step(State.MainMenuScreen, GameType.blackAndWhite, "<Color=red> Black and White </Color>");
    public void OnClickOnline_FreeStyleMode() => Step(State.MainMenuScreen, GameType.freeStyle, "<Color=red> freeStyle </Color>");
    public void OnClickOnline_back_GameType() => Step(State.MainMenuScreen, GameType.None);
    public void OnClickOnline_backLobby() => Step(State.GameTypePannel, Hub.gameType);
    public void OnClickOnline_backSearchPlayer() => Step(State.MainMenuScreen, Hub.gameType);

    public void OnClickOnline_back_GameSelection()
    {
        // The panel changes while the old mode still stands; the mode is cleared after that.
        Step(State.MainMenuScreen, Hub.gameType);
        Hub.gameMode = GameMode.None;
    }

    public void OnClickOnline_BlackWhiteMode_backSearchPlayer()
    {
        Step(State.MainMenuScreen, GameType.blackAndWhite);
        Hub.String_Toss = Constant.strHead;
        Hub.gameMode = GameMode.Online;
    }

    public void OnClickOnline_Select_Lobby(string argID)
    {
        Step(State.SearchingPlayerPannel, Hub.gameType, "<Color=red> Select Lobby </Color>");
        // Sent after Step, which has put the game type back in place by then.
        SocketJoinGame.EmitJoinGame(Hub.gameType, argID);
    }

    /// <summary>A game has been joined: on to its scene.</summary>
    public void OnClickOnline_Play() => SocketResumeGame.LoadOnlineMode();

    public void OnClickChallenges() => LoadingScreenManager.LoadScene("ChallengerSeries");

    void Step(State panel, string gameType, string log = "")
    {
        if (log != "") App.Log.Info(log);
        // The mode is kept across the change of panels and written back, so whatever the
        // transition does to it is undone. Without a navigator, or on the right panel already, the
        // type is still set.
        var mode = Hub.gameMode;
        if (Navigator?._OnlineCurrState != panel) Navigator?.OnlineTransitionToState(panel, isblackBgOn: false, argFlash: true);
        Hub.gameType = gameType;
        Hub.gameMode = mode;
    }
}
