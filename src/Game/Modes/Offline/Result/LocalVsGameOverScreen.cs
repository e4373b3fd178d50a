using Material.Icons;

namespace Strivane.Game.Modes.Offline;

/// <summary>The result of a match on one device, and the ways on from it.</summary>
public sealed class LocalVsGameOverScreen : Node
{
    const float OpeningTime = 0.3f;

    readonly LocalVsGameStateMain stateMain;
    readonly Node stage;
    readonly Dim dim;
    readonly Celebration celebration;
    readonly Popup panelLocal;
    readonly LocalPlayerResults results;

    public LocalVsGameOverScreen(LocalVsGameStateMain stateMain) : base(nameof(Screens.ScreenGameOver))
    {
        (this.stateMain, Active) = (stateMain, false);
        Add(dim = new Dim());
        Add(stage = new Node("PanelGameOver") { Place = Place.At(0, 0, 1080, 1920) });
        stage.Add(celebration = new Celebration());
        stage.Add(panelLocal = new Popup("PanelLocal", " ", close: false, ribbonHeight: 140) { Fits = false, Place = Place.Box(80, 600, 920, 864) });
        panelLocal.Add(results = new LocalPlayerResults(stateMain));
        var btnLocalMenu = panelLocal.Add(new QuietButton("BtnLocalMenu", "_Home") { Sign = MaterialIconKind.Home, TextSize = 44, Place = Place.Box(48, 672, 276, 136) });
        var btnLocalPlayAgain = panelLocal.Add(new PrimaryButton("BtnLocalPlayAgain", "_Play again") { Sign = MaterialIconKind.Replay, TextSize = 52, Place = Place.Box(348, 672, 524, 136) });
        var btnLocalShare = panelLocal.Add(new IconButton("BtnLocalShare", MaterialIconKind.ShareVariant) { Place = Place.Box(788, 368, 84, 84) });

        btnLocalMenu.Clicked.Add(this, OnClickMenu);
        btnLocalPlayAgain.Clicked.Add(this, OnClickPlayAgain);
        btnLocalShare.Clicked.Add(this, OnClickShare);
    }

    static GameManager Hub => GameManager.Instance;
    static AdsSetting Adverts => Hub.dataManager.appJSONData.ads_setting;

    protected override void OnStart() => panelLocal.Title = results.SetLocalData();

    protected override void OnShow()
    {
        stateMain.LoadAsyncScene();
        stateMain.pScreenController.onBackKey.Clear();
        stateMain.pScreenController.onBackKey.Add(this, OnBackKey);
        Open();
        Celebrate();
        stateMain.Analytics.FireBaseInternetEvent();
        Hub._DelegateOnGameOverComplete.Add(this, OnCompleteGameOver);
    }

    protected override void OnHide()
    {
        stateMain.hudHandler.EnableFirework(false, onlyCanvas: false);
        stateMain.pScreenController.onBackKey.Remove(OnBackKey);
        GameManager.Instance?._DelegateOnGameOverComplete.Remove(OnCompleteGameOver);
    }

    void Open()
    {
        dim.Alpha = 0;
        dim.FadeTo(1, 0.2f);
        stage.PopIn(OpeningTime);
    }

    void Celebrate()
    {
        var isWon = results.IsWon;
        stateMain.hudHandler.EnableFirework(true, onlyCanvas: !isWon);
        if (isWon)
        {
            celebration.ShowVictory();
            if (stateMain.IsComputerMode() && VideoReward.Find(stateMain) is { } reward) stage.Add(reward);
            Add(new Petals());
        }
        else if (stateMain.Completed.Result.Winner == null) celebration.ShowDraw();
        else celebration.ShowDefeat();
    }

    static void OnClickPlayAgain() => LoadingScreenManager.LoadScene(App.Current.Scenes.Active);

    void OnClickMenu()
    {
        if (Adverts.COM.postOnAction == 1 && Hub.dataManager.checkAdForShowing.CanShowOfflineModeAd(AdPlacement.WF))
        {
            InterstitialAnalytics.FireAfterInterstitialAdOpen(2, GameUtility.currentSceneState);
            AdController.instance.ShowInterstitial(2);
        }
        stateMain.ExitToMainMenu();
    }

    void OnClickShare()
    {
        if (stateMain.IsInternetAvailable()) After(1, GameUtility.NativeAllShare);
        else stateMain.ShowToast(Constant.strNoInterNet);
    }

    void OnBackKey() => stateMain.ShowToast(Constant.strBackKeyBlock);

    void OnCompleteGameOver()
    {
        Sound_handler.Instance.Play_ClickSound();
        if (!Hub.dataManager.checkAdForShowing.CanShowOfflineModeAd(AdPlacement.WF)) return;
        InterstitialAnalytics.FireBeforeInterstitialAdOpen();
        AdController.instance.ShowInterstitial(2);
    }
}
