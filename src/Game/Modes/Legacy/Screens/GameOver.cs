/*
 * Ends a match of the older kind. OnShow marks the game as over, clears the table and takes over
 * the back key; OnStart counts the result and may ask for a rating a frame later. OnClickMenu is
 * the way out: online it must first get past LeaveTable, then it either queues the starter offer,
 * after which OnCompleteGameOver goes on, or leaves directly. Both ways end in Leave, which may
 * show an advert and loads the next scene.
 */
namespace Strivane.Game.Modes.Legacy;

/// <summary>
/// The result of an older match: it clears the table, takes the back key, and leads away. Each kind of match fills its panel.
/// </summary>
public class GameOver : ResultView
{
    protected GameOver(GameController controller, string name, string panel, float height) : base(name, panel, height)
    {
        Controller = controller;
        Add(fireworks = new() { Layer = 1 });
    }

    protected GameOver(GameController controller, string name, string panel) : this(controller, name, panel, 920) { }

    public Fireworks fireworks { get; }

    /// <summary>Online: the chat after the match.</summary>
    public Node? _ChatPanel { get; protected set; }

    /// <summary>Online: while it can't be pressed, the back key doesn't lead away either.</summary>
    public Button? btnOnlineMenu { get; protected set; }

    protected GameController Controller { get; }

    static GameManager Hub => GameManager.Instance;
    /// <summary>
    /// The winner's sound is played by ActivateFireWorks, together with the fireworks.
    /// </summary>
    protected override bool HasOwnFanfare => true;

    static Signal? BackKey => EscHandeler.Instance?.OnClickBackOnline;
    static bool IsAdvertDue() => Hub.dataManager.checkAdForShowing.CanShowOfflineModeAd(AdPlacement.WF);

    public void ActivateFireWorks()
    {
        fireworks.Active = true;
        Sound_handler.Instance.Play_GameWinner();
    }

    public void OnClickPlayAgain()
    {
        // Online this does nothing; a rematch there is a matter for the server.
        if (!Controller.IsOnline) LoadingScreenManager.LoadScene(Controller.IsLocal ? "LocalModeScene" : "GameScene");
    }

    public void OnClickShare() => ButtonHandler.Instance?.BTN_AllShare();

    public void OnClickChatPanel()
    {
        _ChatPanel?.ScaleTo(1, 0.3f, Ease.OutBack);
        _ChatPanel?.Active = true;
    }

    /// <summary>The way home, and the back key.</summary>
    public void OnClickMenu()
    {
        Hub.isOMPStoreOpen = false;
        if (Controller.IsOnline && !LeaveTable()) return;
        // Once the offer is closed, OnCompleteGameOver leads on.
        if (Hub.dataManager.checkAdForShowing.CanShowStarterPack() && PopupPriority.Instance is { } popups)
            popups.AddPriorityState(100, PriorityPanelState.StarterPackPanel, PopupAnimationType.Flash);
        else Leave();
    }

    public void OnCompleteGameOver()
    {
        // Each question counts as an occasion for an advert, and so does this one.
        App.Log.Info($"Local OnCompleteGameOver==========>  :  {IsAdvertDue()}");
        Leave();
    }

    /// <summary>
    /// Passes itself on with the next request, so the advert loaded after a closed one reports back
    /// here as well.
    /// </summary>
    public static void OncalbackShowInterstitial(AdStatus status)
    {
        if (status == AdStatus.CLOSED) AdController.instance.RequestInterstitial(OncalbackShowInterstitial);
        else if (status == AdStatus.OPENED) WayOut.ReportOpened();
    }

    public void SetCameraBack()
    {
        var camera = Controller._CameraObj;
        // A ratio of 0.7 gives -2.69 and one of 0.5 gives -4. A camera turned about the vertical
        // axis gets 4.2 instead, whatever the ratio.
        var z = App.Ratio >= 0.69f ? -2.69f : -4;
        if (camera.rotation.Y != 0) z = 4.2f;
        camera.position = camera.position with { Z = z };
    }

    public void SetQueenCount()
    {
        Controller.P1QueenCoins = Kept(Controller.P1QueenCoins);
        Controller.P2QueenCoins = Kept(Controller.P2QueenCoins);

        // A count stays 1 only if it was exactly 1 and QueenPlayerNumber is 2; otherwise it
        // becomes 0.
        static int Kept(int queens) => queens == 1 && Hub.QueenPlayerNumber == 2 ? 1 : 0;
    }

    protected override void EnableFirework(bool on)
    {
        if (on) ActivateFireWorks();
        else fireworks.Active = false;
    }

    protected override void OnShow()
    {
        base.OnShow();
        Controller._IsGameOver = true;
        Hub._DelegateOnGameOverComplete.AddWhileShown(this, OnCompleteGameOver);
        PVPNotificationHandler.instance.HandleOnResultScreen();
        FireBaseInternetEvent();
        ClearTable();
        if (!Controller.IsOnline) Run(Controller._CameraObj.BoardPositionBasedOnResolution());
        // An open quit window is closed first. Then the home action leaves the back key, so that
        // one press doesn't run both it and OnClickMenu.
        if (ButtonHandler.Instance is { } buttons)
        {
            if (buttons._IsGameQuitWindow) buttons.BackPressedOnQuitWindow();
            BackKey?.Remove(buttons.OnClickHome);
        }
        BackKey?.AddWhileShown(this, OnClickMenu);
    }

    protected override void OnStart()
    {
        var settings = App.Settings;
        var sound = settings.GetInt(Constant.keySound);
        Controller._CameraObj.giveInputs = false;
        // A stored value other than 0 or 1 leaves the sound as it is.
        if (sound is 0 or 1) Sound_handler.Instance.SwitchSound(on: sound == 1);
        settings.Set("GameOverCount", settings.GetInt("GameOverCount") + 1);
        settings.Set(Constant.prefAsOppChatCoins, 0);
        settings.Set(Constant.prefAsPlayerChatCoins, 0);
        Run(AskForRating());
    }

    // Online, the result is filled in by a part of the screen that may start later than this.
    IEnumerable<Wait> AskForRating()
    {
        yield return Wait.EndOfFrame;
        if (Mood == ResultMood.Victory && RateUs.IsDue) Add(new RateUs(Sheet) { Layer = 2 }).ShowRateUs();
    }

    void ClearTable()
    {
        var strikers = Controller.StrikerController;
        strikers.svStriker.MaterialGhost();
        strikers.StopCoinShine();
        Controller.Canvas.DisableGameUI();
        var online = Controller._OnlineUICanvas;
        // Without an online canvas the striker stays in view, only pale; with one, it and its
        // slider are hidden.
        if (online == null) return;
        online.ClosePanels();
        strikers.svStriker.VisibilityOff();
        strikers.svStrikerSlider.Hide();
    }

    void FireBaseInternetEvent()
    {
        if (Controller.IsOnline) return;
        var before = Hub.isInternetOnStartGame;
        var now = ThirdParty.Instance.IsInternetAvailable();
        var mode = Controller.IsLocal ? "PNP" : "Comp";
        // Compares the connection at the start with the one now. A computer match begun online and
        // ended offline is reported as "Comp-OffOn", and so is the reverse.
        var status = (before, now) switch
        {
            (true, true) => "Online",
            (false, false) => "Offline",
            _ => "OffOn",
        };
        Hub.firebaseManager.FireOnlineOfflineStatus($"{mode}-{status}");
    }

    /// <summary>Declines the rematch. False if only the chat was closed, or the player can't go now.</summary>
    bool LeaveTable()
    {
        // The chat is asked about first: with it open, one press only closes it, and the next one
        // reaches the button's test. The rematch is declined only when the button could be pressed
        // as well.
        if (_ChatPanel is { Visible: true }) _ChatPanel.Active = false;
        else if (btnOnlineMenu is not { Visible: true, Interactable: true }) Hub.toastMsg.ShowToast(Constant.strBackKeyBlock);
        else
        {
            SocketExitGame.EmitPlayAgain(0);
            return true;
        }
        return false;
    }

    static void Leave()
    {
        // The scene is loaded right after the advert is asked for, without waiting for its
        // callback.
        if (IsAdvertDue()) AdController.instance.ShowInterstitial(OncalbackShowInterstitial);
        GameUtility.Instance.LoadScene();
    }
}
