namespace Strivane.Game.Modes.Practice;

/// <summary>Asks whether to leave a trick shot, whose clock stands meanwhile. Leaving leads to the list of levels.</summary>
public sealed class TsQuitGameScreen(TsGameStateMain mainState)
    : PracticeQuitScreen(mainState, "_Leave the level?", "_The clock stands while you decide.")
{
    protected override string AdvertKey => FirebaseConstants.keyTSExitScreen;

    protected override void Leave()
    {
        GameManager.Instance.nextLevel = false;
        mainState.hudHandler.ShowChallangeList();
    }

    protected override void OnShow()
    {
        base.OnShow();
        BannerAdsController.onDidBannerShow(BannerScreen.BANNER_NONE, false);
    }

    protected override void OnStay()
    {
        BannerAdsController.onDidBannerShow(BannerScreen.BANNER_NONE, true);
        mainState.hudHandler.ResumeTime();
    }
}
