using Material.Icons;

namespace Strivane.Game.Modes.Offline;

/// <summary>The result of a match on one device, and the ways on from it.</summary>
public sealed class LocalVsGameOverScreen : ResultFrame
{
    readonly LocalVsGameStateMain stateMain;
    readonly LocalPlayerResults results;

    public LocalVsGameOverScreen(LocalVsGameStateMain stateMain) : base(stateMain, "PanelLocal", 920)
    {
        this.stateMain = stateMain;
        Panel.Add(results = new LocalPlayerResults(stateMain));
        var (btnLocalMenu, btnLocalPlayAgain) = AddButtons("BtnLocalMenu", "BtnLocalPlayAgain", "_Play again");
        var btnLocalShare = Panel.Add(new IconButton("BtnLocalShare", MaterialIconKind.ShareVariant) { Place = Place.Box(788, 366, 84, 84) });
        btnLocalMenu.Clicked.Add(this, OnClickMenu);
        btnLocalPlayAgain.Clicked.Add(this, OnClickPlayAgain);
        btnLocalShare.Clicked.Add(this, OnClickShare);
    }

    static GameManager Hub => GameManager.Instance;
    static AdsSetting Adverts => Hub.dataManager.appJSONData.ads_setting;

    protected override void OnStart() => Panel.Title = results.SetLocalData();

    protected override void OnShow()
    {
        base.OnShow();
        Celebrate(results.IsWon ? ResultMood.Victory : stateMain.Completed.Result.Winner == null ? ResultMood.Draw : ResultMood.Defeat);
        if (results.IsWon && stateMain.IsComputerMode() && VideoReward.Find(stateMain, BelowPanel) is { } reward) Sheet.Add(reward);
        stateMain.Analytics.FireBaseInternetEvent();
    }

    static void OnClickPlayAgain() => LoadingScreenManager.LoadScene(App.Current.Scenes.Active);

    void OnClickMenu()
    {
        if (Adverts.COM.postOnAction == 1 && LocalVsGameStateCompleted.IsAdvertDue())
        {
            WayOut.ReportOpened();
            AdController.instance.ShowInterstitial(2);
        }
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
