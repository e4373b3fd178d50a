namespace Strivane.Game;

// Leaving: the game from the menu, and the older match by its window.
public sealed partial class ButtonHandler
{
    const float ZoomTime = 0.3f;
    const int Replays = 0, Leaves = 1;

    /// <summary>The window's own cross has asked, so a yes ends the game.</summary>
    bool closesGame;

    /// <summary>What a yes in the window does: 0 plays again, 1 leaves.</summary>
    public int Quit;

    public bool _IsGameQuitWindow { get; private set; }

    /// <summary>The window is opening or closing, and the home button does nothing.</summary>
    public bool inTransition { get; private set; }

    static bool IsFreeStyle => Hub.gameType == GameType.freeStyle;
    static bool IsOnlineMatch => GameUtility.currentSceneState == SceneState.OMP;

    /// <summary>The menu's own button: it opens the question whether to leave, or closes what is open.</summary>
    public void OnClickQuit()
    {
        if (Navigator?._OnlineCurrState is MainMenuUIPanelState.PanelQuit or MainMenuUIPanelState.EnterNamePannel) BackToMainScreen();
        else if (Hub.dataManager.checkAdForShowing.CanShowRectAd()) IntroSceneCanvas.GetInstance()?.ShowExitScreen();
    }

    public void OnClickQuitYes()
    {
        EscHandeler.Instance?.OnClickBackOnline.Remove(BackPressedOnQuitWindow);
        App.Log.Info("click yes");
        // A decided match can be left for a friend before its result shows. That gives nothing up.
        var isGivenUp = match is not { IsGameOver: true };
        if (isGivenUp) ReportExit();
        if (match == null)
        {
            AdController.instance.DestroyBanner(AdType.BANNER);
            Run(onCloseGame());
        }
        else if (Quit == Leaves) Leave(match, isGivenUp);
        else if (Quit == Replays && IntroSceneCanvas.SceneOf(Hub.gameMode) is { } scene) LoadingScreenManager.LoadScene(scene);
    }

    /// <summary>The player closes the game's window. True: an older match on one device asks first; a second click is a yes.</summary>
    public bool AsksBeforeClosing()
    {
        if (IsOnlineMatch || match is not { IsGameOver: false }) return false;
        var isAsked = _IsGameQuitWindow;
        if (!isAsked) OnClickHome();
        Quit = Leaves;
        closesGame = true;
        if (isAsked) OnClickQuitYes();
        return true;
    }

    public void OnClickQuitNo()
    {
        if (match != null) CloseWindow(match);
        else OnClickIntroPatch();
    }

    public void OnClickIntroPatch()
    {
        if (Navigator?._OnlineCurrState == MainMenuUIPanelState.PanelQuit) BackToMainScreen();
    }

    /// <summary>The home button and the back key of the older match.</summary>
    public void OnClickHome()
    {
        if (IsOnlineMatch && match is { panelLifeHelp.Active: true } or { panelChatEmoji.Active: true })
        {
            match!.panelLifeHelp?.Active = false;
            return;
        }
        if (inTransition) return;
        Sound_handler.Instance.Stop_GameWinner();
        Quit = Leaves;
        if (match is not { IsGameOver: false }) return;
        inTransition = Hub.dataManager.checkAdForShowing.CanShowRectAd();
        OpenWindow(match).Then(QuitWindowShowing);
    }

    public void OnClickReplay()
    {
        Quit = Replays;
        if (match is { IsGameOver: false }) OpenWindow(match);
    }

    public void BackPressedOnQuitWindow()
    {
        inTransition = match != null;
        OnClickResume();
    }

    public void OnClickResume()
    {
        if (match == null) return;
        match.GameMsgAnimation.Active = true;
        CloseWindow(match);
    }

    public void OnClickScenePatch() => OnClickResume();

    /// <summary>The rules and the score lie on the veil, in place of the window.</summary>
    public void OnClickRulesBtn()
    {
        OnClickResume();
        match?.ScenePatch.ScaleTo(1, ZoomTime, Ease.OutBack);
    }

    public void OnClickScoreBtn() => OnClickRulesBtn();

    public void OnClickBackScoreBtn() => match?.ScenePatch.ScaleTo(0, ZoomTime, Ease.InBack);

    protected override void OnShow() => GiveBackKey(OnClickHome);
    protected override void OnHide() => GiveBackKey(null);

    IEnumerable<Wait> onCloseGame()
    {
        yield return Wait.Seconds(0.1f);
        App.Quit();
    }

    Tween OpenWindow(ILegacyMatch windows)
    {
        windows.GameMsgAnimation.Active = _IsGameQuitWindow = true;
        windows.GameQuitWindow.ScaleTo(1, ZoomTime, Ease.OutBack);
        return windows.ScenePatch.ScaleTo(1, ZoomTime, Ease.OutBack);
    }

    // Gives the back key to the home button's handler, which opens the window again.
    void CloseWindow(ILegacyMatch windows)
    {
        _IsGameQuitWindow = closesGame = false;
        GiveBackKey(OnClickHome);
        windows.GameQuitWindow.ScaleTo(0, ZoomTime, Ease.InBack).Then(WindowOutTransitionComplete);
        windows.ScenePatch.ScaleTo(0, ZoomTime, Ease.InBack);
    }

    void QuitWindowShowing()
    {
        inTransition = false;
        if (_IsGameQuitWindow) GiveBackKey(BackPressedOnQuitWindow);
    }

    void WindowOutTransitionComplete() => inTransition = false;

    // Only in a match: in the menu the canvas has the back key.
    void GiveBackKey(Action? handler)
    {
        var key = EscHandeler.Instance?.OnClickBackOnline;
        if (match == null || key == null) return;
        key.Remove(OnClickHome);
        key.Remove(BackPressedOnQuitWindow);
        if (handler != null) key.Add(this, handler);
    }

    void Leave(ILegacyMatch windows, bool isGivenUp)
    {
        var data = Hub.dataManager;
        windows.GameQuitWindow.ScaleTo(0, 0);
        _IsGameQuitWindow = false;
        if (Hub.gameMode == GameMode.VsCom && isGivenUp)
        {
            if (IsFreeStyle) data.PlayerProfileData.offlineCOMFSL++;
            else data.PlayerProfileData.offlineCOMBWL++;
            data.SavePlayerProfile();
        }
        Hub.gameMode = GameMode.None;
        if (IsOnlineMatch && isGivenUp) ReportLeft(windows.Room);
        if (IsOnlineMatch) LeaveTable();

        // The answer isn't needed here, but asking counts this match towards the next advert.
        _ = IsOnlineMatch ? data.checkAdForShowing.CanShowOMPAd() : data.checkAdForShowing.CanShowOfflineModeAd(AdPlacement.WF);
        PVPNotificationHandler.instance.CanShowAd = true;
        if (closesGame) App.Quit();
        else Hub.gameUtility.LoadScene();
    }

    static void ReportLeft((string Mode, string Lobby) room)
    {
        if (room.Mode is "PR" or "CH") Hub.firebaseManager.FirePVPExit(room.Mode == "CH", IsFreeStyle, room.Lobby);
        else
        {
            var lobby = Hub.dataManager.onlineLobbyRoot.d.values.ElementAtOrDefault(Hub.currLobby)?.id ?? room.Lobby;
            Hub.firebaseManager.FireOMPExit(IsFreeStyle, lobby);
            StrivaneAllEvents.GameEnd("OMP", lobby, "E", Hub.gameType);
        }
    }

    static void LeaveTable()
    {
        if (Hub.onlineState != "") Hub.onlineState = "";
        else if (ThirdParty.Instance.IsInternetAvailable() && Needs.IsConnected) SocketExitGame.EmitExitGame();
    }

    void ReportExit()
    {
        if (Hub.gameMode == GameMode.VsCom && match?.ComputerLevel is { } level)
        {
            var key = $"Comp-{(IsFreeStyle ? "Freestyle" : "Black&White")}-{level}-Exit";
            StrivaneAllEvents.GameEnd(key);
            Hub.firebaseManager.FireCompWinLoseExit(key);
        }
        if (Hub.gameMode != GameMode.Local) return;
        if (GameUtility.currentSceneState == SceneState.COMPUTER) Hub.firebaseManager.FireCompExit(IsFreeStyle);
        else Hub.firebaseManager.FireLocalExit(IsFreeStyle);
        StrivaneAllEvents.GameEnd(Hub.gameType, "E");
    }

    static void BackToMainScreen() =>
        Navigator?.OnlineTransitionToState(MainMenuUIPanelState.MainMenuScreen, isblackBgOn: false, argFlash: false);
}
