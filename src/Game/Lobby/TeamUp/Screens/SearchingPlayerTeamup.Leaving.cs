using State = Strivane.Game.MainMenuUIPanelState;

namespace Strivane.Game;

// The ways out of the wait: by the player's wish, when its time is up, or when the room is gone.
public sealed partial class SearchingPlayerTeamup
{
    const float QuitGuard = 0.5f;

    readonly PanelQuitRoom panelQuitPVP;
    bool bBlockBackKey, isQuitClicked;

    /// <summary>From now on there is no way back.</summary>
    public void OnJoinGameReceived()
    {
        bBlockBackKey = true;
        panelQuitPVP.Active = false;
        EnableDisableBackButton(false);
    }

    public void EnableDisableBackButton(bool state) => header.Back!.Interactable = state;

    public void OnBackClick()
    {
        if (bBlockBackKey) Tell(Constant.strBackKeyBlock);
        else if (!_TeamUpPVP.Active) LeaveSearch();
        else if (panelQuitPVP.IsOpen) OnClickPVPQuitNo();
        else
        {
            isQuitClicked = false;
            var isGuest = Line.Membership is { } room && room.ownerId != GameProperties.StrOnlinePlayerId;
            panelQuitPVP.Consequence.Text = isGuest ? "_Your seat becomes free." : "_The room closes for everybody.";
            panelQuitPVP.Reopen();
        }
    }

    protected override void OnBackKey() => OnBackClick();

    // The server forgets the ticket with the line, so no match can begin behind the player's back.
    protected override void Leave(State to)
    {
        clock?.Stop();
        Stop(routineEmitJoinGame);
        if (Kind.IsPublic) Line.DisconnectSocketDontLeaveLobby();
        SlideTo(to);
    }

    void StartBackTimer()
    {
        Hub.bNoPlayerFound = false;
        bBlockBackKey = false;
        cancel.Open(Kind.IsPair ? 0 : SearchClock.BackTime);
    }

    void OnExpired()
    {
        bBlockBackKey = false;
        Hub.bNoPlayerFound = true;
        OnBackClick();
    }

    void LeaveSearch()
    {
        if (!IsCurrent) return;
        if (!Kind.IsPublic) Line.EmitExitRoom();
        Leave(State.NewLobby);
    }

    void OnClickPVPQuitYes()
    {
        if (isQuitClicked || !IsCurrent) return;
        BannerAdsController.onDidBannerShow(BannerScreen.BANNER_MATCHMAKING, false);
        if (Line.isConnected)
        {
            isQuitClicked = true;
            After(QuitGuard, ResetButtonCheck);
            Line.EmitExitRoom(callBack: ExitRoomCallBack);
        }
        else
        {
            // If the line came back, the server would keep his seat, and the others would wait for him.
            Line.DisconnectSocketDontLeaveLobby();
            GameProperties.OnlineGameId.DeleteKey();
            Tell(Needs.Missing);
        }
        panelQuitPVP.Active = false;
        Navigator.OnlineTransitionToState(State.MainMenuScreen, isblackBgOn: false, argFlash: true);
    }

    void OnClickPVPQuitNo()
    {
        panelQuitPVP.Close();
        BannerAdsController.onDidBannerShow(BannerScreen.BANNER_MATCHMAKING, true);
    }

    void ResetButtonCheck() => isQuitClicked = false;

    void ExitRoomCallBack(string? _)
    {
        ResetButtonCheck();
        Line.CloseUnlessWanted();
    }

    void OnTableDestroy()
    {
        Tell(Constant.msgTableDestroyed);
        Line.ForgetRoom();
        OnClickPVPQuitYes();
    }
}
