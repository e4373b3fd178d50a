using static Strivane.Game.InGameNotificationColor;

namespace Strivane.Game.Modes.Offline;

/// <summary>The end of a match on one device: it says who has won, and leads on to the result.</summary>
public sealed class LocalVsGameStateCompleted(LocalVsGameStateMain stateMain) : MatchState(GameState.Completed)
{
    const int ResultDelay = 2;
    const float ScreenDelay = 0.5f;

    /// <summary>How the match ended. All decisions go by this, none by the sentence that is shown.</summary>
    public MatchResult Result { get => field ?? stateMain.Match.Result!; internal set; }

    /// <summary>Somebody who sits here has won.</summary>
    bool IsWon => Result.Winner == 0 || (Result.Winner != null && !stateMain.IsComputerMode());

    static GameManager Hub => GameManager.Instance;

    public override void Entry()
    {
        InGameNotification.isInvetred = false;
        Hub.GameOverSentence = GetSentence();
        if (IsWon && stateMain.FirstMatch == null) Hub.CountWin();
        // All that lasts happens now: the player may leave before the result shows.
        stateMain.pInGameEvents.onGameOver.Raise();
        stateMain.FirstMatch?.TellEnd();
        ShowInGameNotification();
        stateMain.hudHandler.ShowResult(Result);
        stateMain.After(ResultDelay, ShowGameOver);
    }

    /// <summary>
    /// Whether an advert is due after this match. Each call counts as one match, and no advert is shown while a friend's challenge is open.
    /// </summary>
    public static bool IsAdvertDue()
    {
        var isDue = Hub.dataManager.checkAdForShowing.CanShowOfflineModeAd(AdPlacement.WF);
        return isDue && PVPNotificationHandler.instance.CanShowAd;
    }

    string GetSentence()
    {
        if (Result.Winner == null) return $"{Phrase.Of("_Match")} {Phrase.Of(Hub.textTie)}";
        if (!stateMain.IsComputerMode()) return WinnerWith(Phrase.Of(Hub.txtWin));
        return Phrase.Of("_You" + (Result.Winner == 0 ? Hub.txtWin : Hub.txtLose));
    }

    string WinnerWith(string words) => ResultReason.NameWith(stateMain.Match.Settings.Seats[Result.Winner!.Value].Name, words);

    void ShowInGameNotification()
    {
        var title = GetTitle();
        var data = Hub._InGameNotificationData;
        if (IsWon) data.SetInGameNotificationSettings(GREEN, GREEN, BLUE, BLUE, title, "", "");
        else data.SetInGameNotificationSettings(YELLOW, RED, RED, RED, title, "", "");
        Hub.PlayInGameNotification();
    }

    string GetTitle()
    {
        if (Result.Winner == null) return "MATCH DRAW";
        if (!stateMain.IsComputerMode()) return WinnerWith("WIN");
        if (Result.Winner == 0) return "YOU WON!";
        return stateMain.FirstMatch != null ? WinnerWith("WON!") : "COMPUTER WON!";
    }

    void ShowGameOver()
    {
        if (stateMain.IsLeft) return;
        if (Hub.dataManager.checkAdForShowing.CanShowStarterPack())
            PopupPriority.Instance?.AddPriorityState(100, PriorityPanelState.StarterPackPanel, PopupAnimationType.Flash);
        else if (stateMain.FirstMatch == null && Hub.dataManager.appJSONData.ads_setting.COM.postOnAction == 0 && IsAdvertDue())
        {
            InterstitialAnalytics.FireBeforeInterstitialAdOpen();
            AdController.instance.ShowInterstitial(2);
        }
        stateMain.After(ScreenDelay, ShowGameOverScreen);
    }

    void ShowGameOverScreen()
    {
        if (stateMain.FirstMatch is { } firstMatch)
        {
            firstMatch.ShowGameOverScreen();
            return;
        }
        stateMain.ShowScreen(Screens.ScreenGameOver);
        BannerAdsController.onDidBannerShow(BannerScreen.BANNER_OFFLINE_RESULT, true);
    }
}
