using Material.Icons;

namespace Strivane.Game.Modes.Offline;

/// <summary>Asks whether to leave the running match.</summary>
public sealed class LocalVsGameQuitScreen : Node
{
    const float ZoomTime = 0.2f, LongestWait = 6;

    readonly LocalVsGameStateMain mainState;
    readonly Dim dim;
    readonly Node window;
    readonly AdvertRoom advert;
    readonly SwitchRow sound;
    Delayed? leaving;

    public LocalVsGameQuitScreen(LocalVsGameStateMain mainState) : base(nameof(Screens.ScreenQuit))
    {
        (this.mainState, Active) = (mainState, false);
        Add(dim = new Dim());
        Add(window = new Node("Window"));
        var popup = window.Add(new Popup("BackgroundBox", "_Leave the match?", Popup.Question));
        popup.Say(mainState.IsComputerMode() ? "_It counts as lost." : "_Nobody wins it then.");
        popup.Body.Add(advert = new AdvertRoom(popup));
        popup.Body.Add(new RowPanel("SoundOnOff", sound = new SwitchRow("btnSound", MaterialIconKind.VolumeHigh, "_Sounds", false)) { Place = Place.TopWide(0, 0) });
        var (ok, cancel) = (new QuietButton("ok", "_Leave"), new PrimaryButton("cancel", "_Stay"));
        popup.Body.Add(new ButtonRow(ok, cancel));
        sound.Switch.Changed.Add(this, static on => GameConstants.pIsSoundOn = on);
        ok.Clicked.Add(this, OnClickOk);
        cancel.Clicked.Add(this, OnClickCancel);
        popup.Close!.Clicked.Add(this, OnClickCancel);
    }

    static GameManager Hub => GameManager.Instance;
    static AdController Adverts => AdController.instance;
    static bool IsFreeStyle => Hub.gameType == GameType.freeStyle;

    protected override void OnShow()
    {
        mainState.pScreenController.onBackKey.Add(this, OnClickCancel);
        sound.Switch.Set(GameConstants.pIsSoundOn, quietly: true);
        ShowAdvert();
        window.TakesTouches = true;
        dim.Alpha = 0;
        dim.FadeTo(1, ZoomTime);
        window.PopIn(ZoomTime);
    }

    // The match goes on behind the question, and its end answers it.
    protected override void OnFrame(float time)
    {
        if (mainState.isGameOver) OnClickCancel();
    }

    protected override void OnHide()
    {
        mainState.pScreenController.onBackKey.Remove(OnClickCancel);
        advert.Clear();
    }

    void ShowAdvert()
    {
        if (!advert.Fill()) return;
        Hub.firebaseManager.FireBannerAdsOld((mainState.IsComputerMode(), IsFreeStyle) switch
        {
            (true, true) => FirebaseConstants.keyCompFreeExitScreen,
            (true, false) => FirebaseConstants.keyCompBnWExitScreen,
            (false, true) => FirebaseConstants.keyPnPFreeExitScreen,
            (false, false) => FirebaseConstants.keyPnPBnWExitScreen,
        });
    }

    void OnClickCancel()
    {
        if (!window.TakesTouches) return;
        window.TakesTouches = false;
        advert.Clear();
        dim.FadeTo(0, ZoomTime);
        window.PopOut(ZoomTime).Then(() => mainState.pScreenController.GoNext(Screens.ScreenGameRunning, ScreenLoadType.HIDE_PREV_UPDATE_FLAG_PREV));
    }

    void OnClickOk()
    {
        if (!window.TakesTouches) return;
        window.TakesTouches = false;
        advert.Clear();
        mainState.LeaveMatch();
        LoadingScreenManager.EnableFakeLoading();
        Report();
        if (!Hub.dataManager.checkAdForShowing.CanShowOfflineModeAd(AdPlacement.WF))
        {
            Leave();
            return;
        }
        // An advert that neither opens nor fails must not keep the player here.
        leaving = After(LongestWait, Leave);
        Adverts.ShowInterstitial(OnInterstitial);
    }

    void Report()
    {
        if (mainState.IsComputerMode())
        {
            Hub.firebaseManager.FireCompExit(IsFreeStyle);
            var profile = Hub.dataManager.PlayerProfileData;
            if (IsFreeStyle) profile.offlineCOMFSL++;
            else profile.offlineCOMBWL++;
            Hub.dataManager.SavePlayerProfile();
        }
        else Hub.firebaseManager.FireLocalExit(IsFreeStyle);
        StrivaneAllEvents.GameEnd(Hub.gameType, "E");
    }

    void OnInterstitial(AdStatus status)
    {
        if (!Alive) return;
        switch (status)
        {
            case AdStatus.OPENED:
                leaving?.Cancel();
                InterstitialAnalytics.FireAfterInterstitialAdOpen(2, GameUtility.currentSceneState);
                break;
            case AdStatus.CLOSED or AdStatus.FAILED_TO_SHOW or AdStatus.FAILED_TO_LOAD or AdStatus.LOADING_TIMEOUT:
                leaving?.Cancel();
                if (status == AdStatus.CLOSED) Adverts.RequestInterstitial(null);
                Leave();
                break;
        }
    }

    void Leave()
    {
        InGameNotification.isInvetred = false;
        mainState.ExitToMainMenu();
    }
}
