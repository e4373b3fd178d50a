namespace Strivane.Game;

// The path of every call.
public static partial class NetworkConstant
{
    // Login and profile
    public const string loginGuest = "/guest_login";
    public const string proveGuest = "/guest_proof";
    public const string loginFb = "/facebook_login";
    public const string loginApple = "/apple_login";
    public const string loginGoogle = "/google_login";
    public const string getProfile = "/get_profile_v1";
    public const string updateProfile = "/update_profile";
    public const string updateName = "/patch/update_name_v2";
    public const string getEconomy = "/get_economy";
    public const string metaData = "/meta_data";
    public const string updateFcm = "/update_fcm";
    public const string generateSession = "/session/generate";
    public const string deleteUserAccount = "/user/account_delete";
    public const string revokeAccountDeletion = "/user/account_revoke";
    public const string offlineSync = "/offline_sync";
    public const string getIpCountry = "/get_ip_country";

    // Versioned data sets
    public const string getIapList = "/get_iap_list_v2";
    public const string getOnlineLobby = "/online_lobby_list";
    public const string spinJsonVersionCheck = "/get_spin_wheel_json";
    public const string menuAdsVersionCheck = "/get_video_ad_reward";
    public const string menuAdsCashVersionCheck = "/get_video_ad_cash_reward";
    public const string getQueenChestboxJson = "/get_chestbox_json";
    public const string GetTeamupGameOverIAP = "/teamup_iap";
    public const string rvOfflineConfig = "/offline_playing/get_config_json";
    public const string purchase = "/purchase";
    public const string getStarterPackList = "/get_starter_pack_list";
    public const string voiceToken = "/voice/token";
    public const string fetchGiftConfig = "/gift_config";

    // Reward and spend calls
    public const string spinWheelTime = "/spin_wheel_timer";
    public const string spinWheelClaim = "/claim_spin_wheel";
    public const string spinWheelClaimAgain = "/claim_spin_wheel_again";
    public const string spinWheelClaimOwn = "/claim_spin_wheel_again_reward";
    public const string menuAdsOnClaim = "/claim_video_ad_reward";
    public const string menuAdsCashOnClaim = "/claim_video_ad_cash_reward";
    public const string bankrupt = "/check_bankrupt";
    public const string claimQueenChestbox = "/claim_chestbox";
    public const string rvDoubleUp = "/claim_double_up_ad_reward";
    public const string skipFreeRewardTimer = "/skip_video_ad_timer";
    public const string rvLocalReward = "/computer_mode/reward_claim";
    public const string claimUpdateReward = "/claim_whats_new_popup";

    // Trick shots
    public const string updateTrickshotLevel = "/trick_shot/update_level";
    public const string claimTrickShotReward = "/trick_shot/reward_claim";
    public const string claimFreeAimerTrickShot = "/trick_shot/watch_ad/free_aimer_reward_claim";
    public const string savePlayerTrickShotRating = "/save_player_trick_shot_rating";

    // Equipment, power-ups, chests
    public const string getInventory = "/get_inventory";
    public const string getUserInventory = "/get_user_inventory";
    public const string purchaseEquipment = "/purchase_item";
    public const string selectEquipment = "/equip_item";
    public const string upgradeUserStriker = "/gacha/upgrade_user_striker";
    public const string powerupGetJson = "/get_powerups";
    public const string powerupPurchase = "/purchase_powerup";
    public const string powerupUse = "/use_powerups";
    public const string GACHA_WATCH_AD = "/gacha/onWatchAds";
    public const string GACHA_MISTRY_CARD = "/gacha/onCollectWatchAdCardReward";
    public const string GACHA_PARALLEL_UNLOCK = "/gacha/startChestUnlocking";
    public const string idVersion = "3";

    // Daily reward
    public const string getDailyReward_V2 = "/get_daily_rewards";
    public const string getDailyRewardStatus_V2 = "/daily_reward_status";
    public const string claimDailyReward_V2 = "/claim_daily_rewards";

    // Sandbox
    public const string sandboxGetJson = "/send_box/get_config_json";
    public const string sandboxBuyPack = "/send_box/purchase_pucks";
    public const string sandboxConsumePack = "/send_box/pucks_pocket";

    // First match and tutorial
    public const string ftueEnd = "/ftueMatchComplete";
    public const string ftueEndExistingUser = "/ftueExistingUser";
    public const string ftueEmoji = "/ftueEmoji";

    // Social
    public const string reportPlayer = "/report/player";
    public const string clearWarning = "/report/clearWarning";
    public const string myBuddyList = "/buddy/list";
    public const string pendingBuddyList = "/buddy/pending";
    public const string removeBuddy = "/buddy/remove";
    public const string responseBuddyRequest = "/buddy/acceptOrDecline";
    public const string addBuddyRequest = "/buddy/sendRequest";
    public const string recentBuddyList = "/buddy/gameBuddiesList";
    public const string challengeSend = "/challenge/send";
    public const string challengeList = "/challenge/list";
    public const string challengesCount = "/challenge/count";

    // Inbox server
    public const string inboxNews = "/inbox/news";
    public const string inboxMoreGame = "/inbox/other_games";
    public const string inboxCommunity = "/inbox/community";
    public const string inboxVideos = "/inbox/videos";
    public const string inboxClaim = "/inbox/claim";
    public const string inboxReadStatus = "/inbox/read";
    public const string inboxAckStatus = "/inbox/acknowledge";

    // Goals server
    public const string goalUser = "/goal/user";
    public const string goalCollect = "/goal/collect";
    public const string goalReplace = "/goal/replace";
    public const string goalWatchads = "/goal/watch/ads";
    public const string goalMilestoneCollect = "/milestone/collect";
    public const string goalProcessHack = "/goal/process/hack";

    // Logging
    public const string postlogToserver = "/logservice/record";
}
