namespace Strivane.Game;

/// <summary>The way out of a match: an advert if one is due, then away. It leads away exactly once, whatever the advert does.</summary>
public sealed class WayOut() : Node("WayOut")
{
    const float LongestWait = 6;
    const int AfterMatch = 2;

    Action? leave;
    Delayed? patience;
    bool isTaken;

    /// <summary>The window's own cross has led here, and the way out ends the game.</summary>
    public bool ClosesWindow { get; set; }

    /// <param name="isAdvertDue">The mode's rule. Asking it counts as an occasion, so it is asked once at most.</param>
    /// <param name="leave">Leads away.</param>
    public void Take(Func<bool> isAdvertDue, Action leave)
    {
        if (isTaken) return;
        isTaken = true;
        if (ClosesWindow)
        {
            App.Quit();
            return;
        }
        this.leave = leave;
        // Who has accepted a challenge goes at once: his friend is waiting.
        if (HeaderNotificationManager.Instance.AcceptBtnClicked || !isAdvertDue())
        {
            PVPNotificationHandler.instance.CanShowAd = true;
            Leave();
            return;
        }
        // An advert that neither opens nor fails must not keep the player here.
        patience = After(LongestWait, Leave);
        AdController.instance.ShowInterstitial(OnInterstitial);
    }

    /// <summary>Reports an advert after a match as opened.</summary>
    public static void ReportOpened()
    {
        var scene = GameUtility.IsTeamUpScene() ? SceneState.TEAMUP : GameUtility.currentSceneState;
        InterstitialAnalytics.FireAfterInterstitialAdOpen(AfterMatch, scene);
    }

    void OnInterstitial(AdStatus status)
    {
        if (!Alive) return;
        switch (status)
        {
            case AdStatus.OPENED:
                patience?.Cancel();
                ReportOpened();
                break;
            case AdStatus.CLOSED or AdStatus.FAILED_TO_SHOW or AdStatus.FAILED_TO_LOAD or AdStatus.LOADING_TIMEOUT:
                if (status == AdStatus.CLOSED) AdController.instance.RequestInterstitial(null);
                Leave();
                break;
        }
    }

    void Leave()
    {
        patience?.Cancel();
        var once = leave;
        leave = null;
        once?.Invoke();
    }
}
