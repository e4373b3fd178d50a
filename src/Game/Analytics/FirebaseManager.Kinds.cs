/*
 * Lists the choices that callers pass to the report methods, which turn them into keys. Where a
 * method switches on a type, a new member needs its own arm there, as the default arm throws for
 * most of them shown and LoginBonus falls to an empty key.
 */
namespace Strivane.Game;

// What callers choose from.
public sealed partial class FirebaseManager
{
    public enum LoginBonus { FB, Google, Apple }

    /// <summary>
    /// Read by two switches, FireFirstTurnAdvantage and FireFirstTurnAdvantageWin, so a new member
    /// needs an arm in both.
    /// </summary>
    public enum FirstTurnAdvantageGameType { OMP1v1, OMP2v2, PWF1v1, PWF2v2, VIP, VIP_PWF }

    public enum AvatarType { Facebook, Google, Old, New }

    /// <summary>
    /// The title of a push message leads to ChallengeRequest or FriendOnline.
    /// </summary>
    public enum AnalyticsNotificationType { SpinWheel, ChallengeRequest, FriendOnline, DailyReward }

    public enum AnalyticsNotificationChallengeType { Challenge, Accept, Decline }

    public enum VCSettingOptions { VoiceChat, Microphone }

    public enum OpponentProfileSelect { ProfileShown, MicrophoneSettingChanged }

    public enum VIPMatchType { Global, PlayWithFriends, ViaRoomCode }

    public enum ReferralType { ShareBtn, instagram, FB, WhatsApp }

    public enum ReferralRedirectType { Direct, InviteFriends, IAPStoreScreen, Lobby, SpinWheel }

    public enum VideoRewardButtonSeenType
    {
        FreeAdsCoin, FreeAdsCash, FreeAdsCoinAfterLoss, FreeAdsCashAfterLoss, SpinAgain, Bankrupt, DoubleUpDaily, MysteryUnlock,
        ChestTimeSkip, ParallelChestUnlock, TrickShot, LevelUp, QueenChest, Goals, FreeRewardSkip, SpinWheelDoubleUp,
    }

    public enum ReportPlayerType { InGame, RecentTab, Image, Name, Chat, All }

    public enum InboxTapType
    {
        MainMenu, Videos, Community, OtherGames, CommunityFB, CommunityTwitter, CommunityInsta, CommunityYT, CommunityWiki,
    }

    public enum InboxNewsType { Update, Reward, ReviewingAccount, OffersAvailable, OtherGame }

    public enum SandboxFtueState { Start, Complete, Skip }
}
