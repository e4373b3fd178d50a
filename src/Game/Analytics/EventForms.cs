/*
 * Holds the table of event kinds that FirebaseManager's methods pick from when they report. Each
 * EventForm pairs an event name and a parameter name from FirebaseConstants with the wording of
 * its text line, and is shared by all callers, who add the key and value. A form made with "with"
 * copies another and changes only what is listed, so it keeps the event name of its source. Static
 * fields are initialized from top to bottom, so a source must stand above its copies:
 * ChestUnlockedBeside, for one, needs VideoWatched from an earlier group, and moved above it would
 * fail on null when the class is first used.
 */
using static Strivane.Game.FirebaseConstants;

namespace Strivane.Game;

/// <summary>The kinds of events that the game reports, area by area.</summary>
static class EventForms
{
    /// <summary>
    /// Loud is a prefix for Before; the others are templates where {0} is the event, {1} the
    /// parameter, {2} the key and {3} the value. Spacing and punctuation matter, since programs
    /// read the lines. Line changes both texts, Echo only the debug log: VipStatus, with Echo =
    /// Narrow, is captured as "event=e, param=p, key=k" but echoed as "event=e,param=p,key=k". A
    /// template without {3} leaves the value out of the text, though EventForm.Data still sends it.
    /// ReferralTap sets Echo to null because the copy would otherwise keep Referral's echo; null
    /// makes it fall back to Line.
    /// </summary>
    const string
        Loud = "<color=magenta> ANALYTICS: ",
        Valued = "ANALYTICS : event={0}, param={1}, key={2}, value={3}",
        Narrow = "ANALYTICS : event={0},param={1},key={2}",
        Close = "ANALYTICS: event={0}, param={1}, key={2}",
        Colons = "ANALYTICS: event: {0}, param: {1}, key: {2}",
        OneComma = "ANALYTICS : event: {0}, param: {1} key: {2}",
        Chest = "ANALYTICS : event: {0}, param: {1}, key:{2}",
        Cards = "ANALYTICS : event: {0} param: {1}, key: {2}  ";

    // Logins, the first run, the first ten matches
    public static readonly EventForm
        FirstRun = new(ftueEvent, ftueParm) { Before = "<color=magenta> ANALYTICS" },
        FirstRunBonus = FirstRun with { Before = Loud },
        FirstMatch = new(eventGachaFtue, paramGachaFtue) { Before = "<color=magenta> FTUE EVENT" },
        FirstTenGames = new(firstTenGamesEvent, firstTenGamesParm) { Before = Loud };

    // Matches and modes
    public static readonly EventForm
        ModeCount = new(modeEvent, modeParam),
        ModeEntry = new(modeTypeEvent, modeTypeParm),
        OnlineStatus = new(eventOnlineOfflineStatus, paramOnlineOfflineStatus),
        ModeStatus = new(modeStatusEvent, modeStatusParam),
        VipStatus = ModeStatus with { Echo = Narrow },
        TeamUpEnd = new(teamUpGameEnd, teamUpGameEndParam),
        TeamUpExit = new(teamUpGameExit, teamUpGameExitParam),
        FirstTurn = new(eventFirstTurnAdv, paramFirstTurnAdv),
        FirstTurnWin = new(eventFirstTurnWin, paramFirstTurnWin),
        Emoji = new(emojiEvent, emojiParam),
        VoiceSetting = new(eventVoiceChatSetting, paramVoiceChatSetting) { Echo = Narrow },
        OpponentProfile = new(eventOpponentProfileSelect, paramOpponentProfileSelect) { Echo = Narrow },
        VipTimer = new(eventVIPLoungeTimer, paramVIPLoungeTimer) { Echo = Narrow },
        SessionTrack = new(sessionIdCrashTrackEvent, sessionIdCrashTrackParam) { After = "" };

    // Currencies, power-ups and rewarded videos
    public static readonly EventForm
        CoinsEarned = new(earnVirtualCurrencyEvent, earnVirtualCurrencyParm),
        CoinsForSigningIn = CoinsEarned with { Before = Loud },
        CoinsForReferring = CoinsEarned with { AmountLast = true },
        CoinsSpent = new(spendVirtualCurrencyEvent, spendVirtualCurrencyParm),
        CashEarned = new(earnCashEvent, earnCashParm),
        CashSpent = new(spendCashEvent, spendCashParm),
        GiftForCoins = CoinsSpent with { AmountLast = true, Line = Close + ", value={3}" },
        GiftForCash = CashSpent with { AmountLast = true, Line = Close + ", value={3}" },
        LevelUp = new(levelUpEventname, levelUpParam),
        DailyBonus = new(dailyBonusEvent, dailyBonusParm),
        PowerUpGained = new(eventPowerupSource, eventPowerupSource),
        PowerUpUsed = new(eventPowerupSink, eventPowerupSink),
        VideoWatched = new(videoRewardEvent, videoRewardsParam),
        VideoWatchedFor = VideoWatched with { Line = "ANALYTICS : event={0}, param={1}, key{2}, value={3}", Echo = Valued },
        TrickShotVideoWatched = new(videoRewardsParam, videoRewardsParam),
        VideoStarted = new(eventVideoRewardStart, paramVideoRewardStart),
        VideoButtonSeen = new(eventVideoRewardButtonSeen, paramVideoRewardButtonSeen);

    // Adverts
    public static readonly EventForm
        Interstitial = new(interstitialEvent, interstitialParam),
        NamedInterstitial = Interstitial with { Line = Close },
        Banner = new(eventBannerAds, paramBannerAds),
        ExitScreenBanner = new(eventBannerAdsOld, paramBannerAdsOld);

    // Equipment, chests and goals
    public static readonly EventForm
        StoreVisit = new(equipmentVisitEvent, equipmentVisitParm),
        Purchase = new(equipmentPurchaseEvent, equipmentPurchaseParm),
        NewEquipment = new(eventNewEquipment, paramNewEquipment),
        StrikerInUse = NewEquipment with { Line = OneComma },
        AvatarInUse = NewEquipment with { Line = Close },
        AvatarAdding = new(eventAddAvatarClick, keyAddAvatarClick),
        AvatarPreview = new(eventPreviewAvatar, paramPreviewAvatar),
        ChestOpened = new(eventGachaChestOpen, paramGachaChestOpen) { Line = Chest },
        ChestCollected = new(eventGachaChestCollected, paramGachaChestCollected) { Line = Chest },
        ChestSkip = new(eventGachaChestSkip, paramGachaChestSkip) { Line = "ANALYTICS : event: {0}, param: {1}, key: {2}" },
        ChestUnlockedBeside = VideoWatched with { Line = "ANALYTICS : event: {0} param: {1} key: {2}" },
        CardsUnlocked = new(eventGachaChestUnlockItems, eventGachaChestUnlockItems) { Line = Cards },
        StrikerBought = new(eventStrikerIAP, paramStrikerIAP) { Line = Colons },
        Goals = new(keyGoal, keyGoal);

    // Social features, inbox and menus
    public static readonly EventForm
        Buddy = new(buddyRequestEvent, buddyRequestParam),
        Challenge = new(eventChallengeRequest, paramChallengeRequest),
        NotificationShown = new(eventNotificationShown, paramNotificationShown),
        NotificationClicked = new(eventNotificationClicked, paramNotificationClicked),
        Referral = new(eventReferAndEarn, paramReferAndEarn) { Line = Narrow, Echo = "ANALYTICS : event ={0},param={1},key={2}" },
        ReferralTap = Referral with { Line = Close, Echo = null },
        Conduct = new(eventReportPlayer, paramReportPlayer) { Line = Close },
        AccountDeletion = new(eventDeleteAccount, paramDeleteAccount) { Line = OneComma },
        InboxForm = new(eventInbox, paramInbox) { Line = "ANALYTICS: event={0}, param={1}, key = {2}" },
        UpdateClick = new(updateButton, updateButton),
        ButtonClick = new(eventButtonClick, paramButtonClick) { Line = Colons };

    // Trick shots and the sandbox
    public static readonly EventForm
        TrickShot = new(trickShotEventName, trickShotParam),
        TrickShotEnd = TrickShot with { After = "" },
        TrickShotStep = new(eventTrick, paramTrick) { Line = Close },
        SandboxStep = new(eventSandbox, paramSandbox) { Line = Colons };
}
