/*
 * Reports social and menu actions by building a key from enums, flags and the current game state,
 * then passing it to Report or ReportIfUp; neither keeps an event for later. ReportIfUp, used for
 * buddy requests and for sending, accepting or declining challenges, leaves no trace before the
 * service starts. Unlisted enum values are treated differently by area: notification keys and
 * conduct reports throw, inbox events are only logged as invalid, and FireReferNEarn and challenge
 * notifications carry on with empty text.
 */
using static Strivane.Game.EventForms;
using static Strivane.Game.FirebaseConstants;

namespace Strivane.Game;

// Buddies, notifications, referrals, conduct, gifts, the inbox and menu buttons.
public sealed partial class FirebaseManager
{
    public void FireBuddyRequestEvent(string key) => ReportIfUp(EventForms.Buddy, key);
    public void FireBuddyList(int total, int count) => Report(EventForms.Buddy, Fill(buddyTotal, total, count));
    /// <summary>
    /// The mode is part of the event's name here, so no key or value goes with it.
    /// </summary>
    public void FireChallengeRequest(bool is1v1) => ReportIfUp(new(is1v1 ? eventChallengeRequest1v1 : eventChallengeRequest2v2));
    public void FireAcceptRequest(bool is1v1) => ReportIfUp(new(Fill(eventChallengAccept, Players(is1v1))));
    public void FireDeclineRequest(bool is1v1) => ReportIfUp(new(Fill(eventChallengDecline, Players(is1v1))));

    public void FireNotificationChallengeRequest(bool isBlackAndWhite, bool is1v1, int lobby, AnalyticsNotificationChallengeType type)
    {
        var key = isBlackAndWhite ? keyBnWChallengeRequest : keyFreestyleChallengeRequest;
        // An unlisted type leaves the answer empty, and the event is still reported.
        var answer = type switch
        {
            AnalyticsNotificationChallengeType.Challenge => challenge,
            AnalyticsNotificationChallengeType.Accept => accept,
            AnalyticsNotificationChallengeType.Decline => decline,
            _ => "",
        };
        Report(Challenge, Fill(key, Players(is1v1), lobby, answer));
    }

    public void FireNotificationShown(AnalyticsNotificationType type) => Report(NotificationShown, GetNotificationKey(type));
    public void FireNotificationClicked(AnalyticsNotificationType type) => Report(NotificationClicked, GetNotificationKey(type));

    /// <summary>
    /// The callers evaluate this before Report runs, so an unlisted type throws with nothing
    /// written or sent.
    /// </summary>
    static string GetNotificationKey(AnalyticsNotificationType type) => type switch
    {
        AnalyticsNotificationType.SpinWheel => keySpinWheelLogged,
        AnalyticsNotificationType.ChallengeRequest => keyChallengeRequestLogged,
        AnalyticsNotificationType.FriendOnline => keyFriendOnlineLogged,
        AnalyticsNotificationType.DailyReward => keyDailyRewardLogged,
        _ => throw Invalid(type),
    };

    public void FireReferNEarn(ReferralType type, ReferralRedirectType from)
    {
        var format = type switch
        {
            ReferralType.ShareBtn => keyReferralViaShareBtn,
            ReferralType.instagram => keyReferralViaInstagram,
            ReferralType.FB => KeyReferralViaFB,
            ReferralType.WhatsApp => keyReferralViaWhatsUp,
            _ => null,
        };
        var screen = ReferralScreen(from);
        // An empty screen is valid, for Direct; only null marks an unlisted value. The event goes
        // out even then: a missing format makes the whole key empty, and a null screen is
        // formatted as empty text.
        if (format == null || screen == null) App.Log.Info("Invalid enum argument");
        Report(Referral, Fill(format ?? "", screen));
    }

    public void FireReferTap(ReferralRedirectType from)
    {
        var screen = ReferralScreen(from);
        // Direct, whose screen is empty, is skipped here without a line, just as an unlisted value
        // is.
        if (!string.IsNullOrEmpty(screen)) Report(ReferralTap, Fill(keyReferTap, screen, Profile.level));
    }

    /// <summary>
    /// Returns empty text for Direct and null for an unlisted value, and FireReferNEarn relies on
    /// the difference. For Lobby the result follows Hub.lobbyTap at the time of the call, with
    /// anything but TwoVTwo counted as 1v1.
    /// </summary>
    static string? ReferralScreen(ReferralRedirectType from) => from switch
    {
        ReferralRedirectType.Direct => "",
        ReferralRedirectType.InviteFriends => keyReferInviteFriendScreen,
        ReferralRedirectType.IAPStoreScreen => keyReferIAPStoreScreen,
        ReferralRedirectType.Lobby => Hub.lobbyTap == LobbyTap.TwoVTwo ? keyRefer2v2LobbyScreen : keyRefer1v1LobbyScreen,
        ReferralRedirectType.SpinWheel => keyReferSpinWheelScreen,
        _ => null,
    };

    public void FireReportPlayer(ReportPlayerType type) => Report(Conduct, type switch
    {
        ReportPlayerType.InGame => keyReportBtnClickInGame,
        ReportPlayerType.RecentTab => keyReportBtnClickRecentTab,
        ReportPlayerType.Image => keyReportSelectProfileImg,
        ReportPlayerType.Name => keyReportSelectName,
        ReportPlayerType.Chat => keyReportAbusiveChat,
        ReportPlayerType.All => keyReportAll,
        _ => throw Invalid(type),
    });

    public void FireReportPlayerConductSummary(string key) => Report(Conduct, key);
    public void FireDeleteAccount(string key) => Report(AccountDeletion, key);

    /// <summary>Reports a gift, and three times its price when it goes to everybody at the board.</summary>
    public void FireGift(int giftId, bool sendAll, string lobby, int amount, int currency)
    {
        // The comparisons rely on the numeric order of OMPGameType, so moving or inserting members
        // can change the result. Values above VipLobbyWithPrivateCode are taken out first and give
        // empty text; of the rest, those from TeamUp to TeamUpPrivateCode4P count as 2v2.
        var players = Hub.ompGameType switch
        {
            > OMPGameType.VipLobbyWithPrivateCode => "",
            >= OMPGameType.TeamUp and <= OMPGameType.TeamUpPrivateCode4P => twoVTwo,
            _ => oneVOne,
        };
        var board = Hub.gameType == GameType.freeStyle ? fs : bw;
        var key = Fill(sendAll ? keyGiftSendAll : keyGiftSend, giftId, Profile.level, players, board, lobby);
        // 3L makes the product a long, so a large amount can't overflow an int: 1,000,000,000
        // gives 3,000,000,000.
        var price = sendAll ? 3L * amount : amount;
        // Currency 0 means coins; any other number is reported as cash.
        Report(currency == 0 ? GiftForCoins : GiftForCash, key, price);
    }

    public void FireInboxTap(InboxTapType type)
    {
        var key = type switch
        {
            InboxTapType.MainMenu => keyInboxTapMainMenu,
            InboxTapType.Videos => keyInboxSwitchVideos,
            InboxTapType.Community => keyInboxSwitchCommunity,
            InboxTapType.OtherGames => keyInboxSwitchOtherGames,
            _ => null,
        };
        if (key != null) Report(InboxForm, key);
        else App.Log.Info("ANALYTICS: Invalid InboxTapType");
    }

    public void FireInboxNews(InboxNewsType type, string title, bool sent)
    {
        var state = sent ? "True" : open;
        // Only the state is filled in for Update and ReviewingAccount; their title is ignored.
        var key = type switch
        {
            InboxNewsType.Update => Fill(keyInboxNewsUpdate, state),
            InboxNewsType.Reward => Fill(keyInboxAdminReward, title, state),
            InboxNewsType.ReviewingAccount => Fill(keyInboxReviewingAccount, state),
            InboxNewsType.OffersAvailable => Fill(keyInboxOffersAvailable, title, state),
            InboxNewsType.OtherGame => Fill(keyInboxOtherGame, title, state),
            _ => null,
        };
        if (key != null) Report(InboxForm, key);
        else App.Log.Info("ANALYTICS: Invalid inbox news type");
    }

    public void FireInboxOtherGameClick(string title) => Report(InboxForm, Fill(keyInboxVisitOtherGame, title));
    public void FireInboxCommunityClick(string title) => Report(InboxForm, Fill(keyInboxCommunity, title));

    public void FireMainMenuBackButton() => Report(new(event_main_menu_backbutton));
    public void FireUpdateButtonClick(string key) => Report(UpdateClick, key);
    public void FireButtonClickEvent(string key) => Report(ButtonClick, key);

    static string Players(bool is1v1) => is1v1 ? oneVOne : twoVTwo;
}
