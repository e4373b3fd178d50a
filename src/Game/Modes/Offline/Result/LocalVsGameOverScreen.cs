using Material.Icons;

namespace Strivane.Game.Modes.Offline;

/// <summary>The result of a match on one device, and the ways on from it.</summary>
public sealed class LocalVsGameOverScreen : ResultFrame
{
    readonly LocalVsGameStateMain stateMain;
    readonly LocalPlayerResults results;
    readonly IconButton btnSandbox1;

    public LocalVsGameOverScreen(LocalVsGameStateMain stateMain) : base(stateMain, "PanelLocal", 920)
    {
        this.stateMain = stateMain;
        Panel.Add(results = new LocalPlayerResults(stateMain));
        var (btnLocalMenu, btnLocalPlayAgain) = AddButtons("BtnLocalMenu", "BtnLocalPlayAgain", "_Play again");
        var btnLocalShare = Panel.Add(new IconButton("BtnLocalShare", MaterialIconKind.ShareVariant));
        btnLocalShare.Place = Place.Box(788, 366, 84, 84);
        Panel.Add(btnSandbox1 = new IconButton("BtnSandbox", MaterialIconKind.Shape) { Place = Place.Box(48, 366, 84, 84) });
        btnSandbox1.Clicked.Add(this, () => OnClickSanbox(Outcome));
        btnLocalMenu.Clicked.Add(this, OnClickMenu);
        btnLocalPlayAgain.Clicked.Add(this, OnClickPlayAgain);
        btnLocalShare.Clicked.Add(this, OnClickShare);
    }

    bool IsLost => !results.IsWon && stateMain.Completed.Result.Winner != null;

    /// <summary>The result's name in reports.</summary>
    string Outcome
    {
        get
        {
            if (results.IsWon) return "won";
            return IsLost ? "lost" : "draw";
        }
    }

    static GameManager Hub => GameManager.Instance;
    static AdsSetting Adverts => Hub.dataManager.appJSONData.ads_setting;
    static bool IsSandboxOpen => Hub.dataManager.PlayerProfileData.level >= Hub.dataManager.appJSONData.settings.sandboxUnlockedLevel;

    protected override void OnStart() => Panel.Title = results.SetLocalData();

    protected override void OnShow()
    {
        base.OnShow();
        Celebrate(results.Mood);
        if (results.IsWon && stateMain.IsComputerMode() && VideoReward.Find(stateMain, BelowPanel) is { } reward) Sheet.Add(reward);
        stateMain.Analytics.FireBaseInternetEvent();
        OfferSandbox();
    }

    // Once the sandbox is open, the first loss against the computer offers it. From then on a small button leads there.
    void OfferSandbox()
    {
        var offers = stateMain.IsComputerMode() && IsSandboxOpen;
        btnSandbox1.Active = offers && GameProperties.SandboxPromotion == 1;
        if (!offers || !IsLost || GameProperties.SandboxPromotion != 0) return;
        Hub.firebaseManager.FireSandboxPromoCompModeEvent();
        GameProperties.SandboxPromotion = 1;
        Add(new SandboxOffer(() => OnClickSanbox(""), () => btnSandbox1.Active = true));
    }

    void OnClickSanbox(string result)
    {
        Hub.firebaseManager.FireSandboxViaCompModeEvent(result);
        if (!Needs.Internet()) return;
        Hub.SandboxFromComeputerMode = true;
        OnClickMenu();
    }

    static void OnClickPlayAgain() => LoadingScreenManager.LoadScene(App.Current.Scenes.Active);

    void OnClickMenu()
    {
        if (Adverts.COM.postOnAction == 1 && LocalVsGameStateCompleted.IsAdvertDue()) AdController.instance.ShowInterstitial(2);
        stateMain.ExitToMainMenu();
    }

    protected override void OnBackKey() => stateMain.ShowToast(Constant.strBackKeyBlock);

    protected override void OnCompleteGameOver()
    {
        Sound_handler.Instance.Play_ClickSound();
        if (!LocalVsGameStateCompleted.IsAdvertDue()) return;
        InterstitialAnalytics.FireBeforeInterstitialAdOpen();
        AdController.instance.ShowInterstitial(2);
    }
}
