/*
 * Decides at each arrival on the main screen which popups to offer, rewards to claim and offers to
 * make. CheckForPriorityPopups runs the checks one after another, after two short waits; each
 * tests its own conditions and then asks the server, opens its feature or hands a popup with a
 * priority to PopupPriority. Settings and the fields of GameManager carry what was already shown
 * from one arrival to the next. The daily rewards are also checked again when a chest's popup
 * closes.
 */
using System.Globalization;
using Popups = Strivane.Game.PriorityPanelState;

namespace Strivane.Game;

// What pops up by itself when the player arrives. The queue puts them in order.
public sealed partial class MainMenuScreen
{
    static Configuration.Settings Switches => Hub.dataManager.appJSONData.settings;
    static bool IsOnline => ThirdParty.Instance.IsInternetAvailable();
    static bool HasLogin => Profile.loginType != LoginType.None;

    /// <summary>The server may be asked for a reward now.</summary>
    static bool MayClaim => IsOnline && HasLogin && !Hub.loadChallangeList;

    /// <summary>Asks the server for the daily reward when one may be due, else shows the one that waits.</summary>
    public void CheckDailyBonus()
    {
        // IsFirstLook comes last because it writes to the settings: a call that is turned away
        // earlier mustn't use up the newcomer's first look.
        if (IntroSceneCanvas.isGachaPopup || !IsCurrent || IsFirstLook()) return;
        // Due if not yet requested, if the stored time can't be read, or if that time is a whole
        // day or more away in either direction: 23 hours count as 0 days, 25 hours as 1.
        var isDue = !Hub.isDailyRewardRequested || !long.TryParse(App.Settings.GetString(Constant._NextDBTimer), out var next)
            || (GameUtility.UTCTimestampToUTCDateTime(next) - GameUtility.UtcNow).Duration().Days >= 1;
        if (isDue && MayClaim) SocketDailyReward.Instance.GetUserStatus();
        else if (Stored(Constant._CanShowDailyBonus) == 1) SocketDailyReward.Show();
    }

    // Hiding the screen ends this routine, so a player who leaves and comes back at once isn't shown anything twice.
    IEnumerable<Wait> CheckForPriorityPopups()
    {
        yield return Wait.Seconds(0.1f);
        // Comes before the long wait. If it leads to another panel, the hidden screen ends the
        // routine and none of the checks below run.
        ReturnToSandbox();
        yield return Wait.Seconds(1);
        if (Profile.showRefundPopup && IsCurrent) PopupPriority.Offer(0, Popups.PanelRefundSuccessful);
        SessionManager.Instance.AnnounceEveryDayReward();
        CheckAndShowWeekendOffer();
        CheckForQueenChest();
        CheckForRateUs();
        CheckForRs10Pack();
        CheckDailyRewards();
        CheckAndShowWhatsNew();
        CheckForPostResultCashCoin();
        CReferralManager.instance?.CheckForReferalPopup();
        CheckForStrikerOffer();
        if (HasLogin) OfflineDataHandler.Instance.SynchOfflineData();
    }

    void ReturnToSandbox()
    {
        // Read before the flags change. Off screen both flags are cleared and nothing opens; on
        // screen the replay flag survives, while the other one serves for a single return.
        var returns = Hub.ReplayingSandboxFTUE || Hub.SandboxFromComeputerMode;
        Hub.ReplayingSandboxFTUE = Hub.ReplayingSandboxFTUE && IsCurrent;
        Hub.SandboxFromComeputerMode = false;
        if (returns && IsCurrent) Navigator.OnlineTransitionToState(MainMenuUIPanelState.SandboxModeSelectPanel, AnimationType.LEFTENTRY);
    }

    void CheckDailyRewards()
    {
        if (IntroSceneCanvas.isGachaPopup) return;
        CheckDailyBonus();
        CheckAndShowSpinWheel();
    }

    // A newcomer's first arrival stays bare of it, and so does the first one after the first match. The reward waits for the next.
    bool IsFirstLook()
    {
        const string key = Constant.prefasFTUEMatchRecentlyCompletedDailyReward;
        var isNewcomer = Profile.ftue == 0 && !App.Settings.Has(key);
        // Until his profile has come, an old player looks like one, too. It leads here again.
        if (isNewcomer && !SessionManager.Instance._GetProfileLoaded) return true;
        // Writing 0 makes the key exist, so the newcomer of this arrival isn't one at the next,
        // and a stored 1 is used up too. The field keeps the answer true for later calls in the
        // same visit, such as after a chest closes; OnShow resets it.
        isFirstLook |= Stored(key) == 1 || isNewcomer;
        if (isFirstLook) App.Settings.Set(key, 0);
        return isFirstLook;
    }

    void CheckAndShowSpinWheel()
    {
        var queue = PopupPriority.Instance!;
        var isFree = Hub.dataManager.spinWheelTime.d.timer < 1 || Stored(Constant.prefasSpinAgainStatus) != 0;
        var shows = !Hub.isInResumeFlow && Switches.isSpinWheelAutoShow == 1 && !queue.isSpinWheelShown && isFree;
        if (shows && IsOnline && Needs.IsConnected && IsCurrent) FreeChips.Instance?.SpinWheelClick(argPNS: false);
        // Set even if the wheel stayed closed, so later checks don't open it while the flag
        // stands.
        queue.isSpinWheelShown = true;
    }

    static void CheckAndShowWeekendOffer()
    {
        if (!HasLogin || Hub.isInResumeFlow || !Hub.dataManager.appJSONData.offer.IsAnyWeekendOfferActiveForPopup()) return;
        if (Hub.StoreData.weekendOffer.Count > 0) OfferOnce(5, Popups.PanelWeekendOffer);
    }

    void CheckForStrikerOffer()
    {
        if (!Hub.dataManager.appJSONData.strikerIAPOffer.IsOfferActive() || Hub.isInResumeFlow) return;
        if (IsCurrent && HasLogin && IsOnline && Needs.IsConnected) OfferOnce(101, Popups.PanelStrikerOffer);
    }

    static void CheckForQueenChest()
    {
        if (Switches.activate_chest_box < 1 || Hub.isInResumeFlow || PopupPriority.Instance!.IsAskedFor(Popups.PanelQueenChestClaim))
            return;
        // Without the test for zero, a player with no queens would count as full when none are
        // needed.
        var isFull = QueenProgress.Needed > 0 && Profile.queenCount >= QueenProgress.Needed;
        if (MayClaim && (isFull || SessionManager.Instance.MissesQueenChest)) SessionManager.Instance.ClaimQueenChestbox();
        else if (Stored(Constant._CanShowQueenChestClaim) == 1) PopupPriority.Offer(14, Popups.PanelQueenChestClaim);
    }

    static void CheckForRateUs()
    {
        // A rate of 0 turns the question off. With 5, it waits until the stored counter has
        // reached 5 and the last game's flag is set.
        var hasWonEnough = Switches.rate > 0 && Hub._bLastGameStatus && Stored(Constant.prefasWinCounter) >= Switches.rate;
        if (hasWonEnough && Stored(Constant.prefasRatingShown) == 0) PopupPriority.Offer(8, Popups.RateUs);
    }

    void CheckAndShowWhatsNew()
    {
        var unseen = (Stored(Constant.prefasFTUEMatchRecentlyCompleted) == 1 || Profile.ftue >= 0)
            && !App.Settings.Has(Constant.keyWhatNewPopUp) && App.Settings.GetInt(Constant.prefasFTUEPlayer, -1) < 0;
        if (Profile.canLastClaim || (Switches.whats_new.isOn == 1 && (unseen || IsUpdated()))) PopupPriority.Offer(7, Popups.WhatsNewPanel);
        // Must follow the test of unseen, which looks for this very key. Offline it isn't written,
        // so the news can still be offered at a later arrival.
        if (IsOnline) App.Settings.Set(Constant.keyWhatNewPopUp, 1);

        static bool IsUpdated() =>
            GameUtility.CompareVersion(GameProperties.LastAppVersion, NetworkConstant.GetAppVersion()) > 0 && GameProperties.IsNewUser != 1;
    }

    /// <summary>Offers the videos to who has just lost online and is short of coins, a few times within some hours.</summary>
    void CheckForPostResultCashCoin()
    {
        var rule = Switches.freeCashCoinPostResult;
        var data = Hub.dataManager;
        var isKnown = DateTime.TryParse(GameProperties.cashCoinPostResultLastTime, CultureInfo.InvariantCulture, out var since);
        // Starts a new window with a count of 0 when there is no readable time or it lies at least
        // rule.duration hours away, before or after now. The invariant culture lets the text be
        // read back after a change of language.
        if (!isKnown || (App.Now - since).Duration().TotalHours >= rule.duration)
        {
            GameProperties.cashCoinPostResultCount = 0;
            GameProperties.cashCoinPostResultLastTime = App.Now.ToString(CultureInfo.InvariantCulture);
        }

        var hasLost = Hub.lastOMPResult == GameResult.Lost;
        // Cleared before any condition is tested, so one loss counts for one arrival, even if
        // nothing is offered.
        Hub.lastOMPResult = GameResult.None;
        if (!hasLost || Profile.coins >= rule.minCoin || Profile.level <= rule.minLevel) return;
        // With a frequency of 2, the counts 0 and 1 let the videos open and 2 stops them until the
        // window restarts.
        if (GameProperties.cashCoinPostResultCount >= rule.frequency) return;
        var rewards = FreeChips.Instance;
        if (rewards == null) return;
        if (!IsLeft(data.watchVideoEncapsulator.d) && !IsLeft(data.watchVideoCashEncapsulator.d)) return;
        GameProperties.cashCoinPostResultCount++;
        AdFlow.IsActivatedFromMatchLoss = true;
        rewards.OnVideoClick();

        static bool IsLeft(WatchVideoData videos) => videos.currentIndex < videos.values.Count;
    }

    // No offers at the first level, and never two at one arrival.
    static void OfferOnce(int priority, Popups popup)
    {
        if (!IPurchaseService.Instance.IsReady || Profile.level < 2 || PopupPriority.Instance!.IsAskedFor(Popups.PanelWeekendOffer)) return;
        // Add is false for a popup already offered in this run. It comes after the other
        // conditions, so a shop that isn't ready yet doesn't cost the player the offer.
        if (Hub.doneThisRun.Add(popup)) PopupPriority.Offer(priority, popup);
    }

    static int Stored(string key) => App.Current.Settings.GetInt(key);
}
