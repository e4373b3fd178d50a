namespace Strivane.Game;

// The keys of the settings store. Their spelling is what installed games hold.
public static partial class Constant
{
    // Login, profile and friends.
    public const string playerDetailsJason = "PlayerDataJson";
    public const string localProfile = "LocalProfile"; // of an account that isn't signed in
    public const string deviceId = "DeviceId";
    public const string imageIndex = "IMAGE_INDEX";
    public const string chosenCountry = "SETINDEX";
    public const string keyCountryFlag = "keyCountryFlag"; // 1: the next login or profile update sends the chosen country
    public const string lastGuestName = "lastGuestName"; // the name typed on the guest screen
    public const string lastGuestNameBeforeDelete = "lastGuestNameBeforeDelete";
    public const string knownGuest = "KnownGuest";
    public const string guestBeginsAnew = "GuestBeginsAnew"; // 1: the next guest's login leaves the deleted account behind
    public const string guestFrom = "GuestFrom"; // an older version's: the key has come from another address, and perhaps to a stranger
    public const string fbPermissions = "fbPermissions";
    public const string facebookFriendData = "FacebookFriendData";
    public const string fbPlayerNameFetched = "fbPlayerNameFetchedV2";
    public const string gSignIn = "GSignIn";
    public const string prefasFCMDeviceToken = "FCMDeviceToken";
    public const string offlineLevel = "OfflineLevel"; // the level last shown to the player
    public const string offlineLevelData = "offlineLevelData";
    public const string requestedPlayers = "requestedPlayers";
    public const string sentChallengePlayers = "sentChallengePlayers";
    public const string prefasChallengeSentCounter = "ChallengeSentCounter";
    public const string chatBlocked1Vs1 = "chatBlocked1Vs1";
    public const string chatBlocked2Vs2 = "chatBlocked2Vs2";
    public const string prefReportedPlayers = "ReportedPlayersList";
    public const string reportPlayerCounter = "ReportPlayerCounter";
    public const string reportPlayerTime = "ReportPlayerTime";
    public const string blockedEventFired = "blockedEventFired";

    // Online matches.
    public const string lastGameStatus = "lastGameStatus";
    public const string lastGameId = "lastGameId";
    public const string unseenMatch = "UnseenMatch"; // its end is still to be told
    public const string prefasJoinGameIdNotAvailable = "JoinGameIdAvailable"; // 1 while a join request is unanswered
    public const string prefAsOppChatCoins = "OppChatCoins";
    public const string prefAsPlayerChatCoins = "PlayerChatCoins";
    public const string gameplayprefString = "GameplayPrefString";

    // Server records kept between runs, each as the JSON text of its record.
    public const string appJSONData = "appJSONData";
    public const string confVer = "confVer";
    public const string prefSpinWheelData = "SpinWheelJson";
    public const string prefQueenChestData = "QueenChestData";
    public const string prefMenuAdData = "MenuAdsJson";
    public const string prefMenuAdCashData = "MenuAdsCashJson";
    public const string prefasStoreData = "DATA_STORE_v2";
    public const string prefasOnlineLobbyData = "Online_Lobby_Json";
    public const string prefasPowerUpData = "Online_PowerUp";
    public const string prefasOfflinePowerupJSON = "POWERUPS_JSON_OFFLINE_v2";
    public const string prefasSandboxData = "SANDBOX";
    public const string prefasLocalModeReward = "LOCAL_MODE_REWARD";
    public const string prefasOnlineEquipmentData = "Online_Equipment_Json";
    public const string prefasStarterPackJson = "Starter_Pack_Json";
    public const string prefasOfflineTrickShotReward = "Offline_TrickShot_Reward";
    public const string prefClaimQueenChestbox = "ClaimQueenChestbox";
    public const string prefOfflineStriker = "OfflineStriker"; // which strikers show their trajectory
    public const string prefasDailyRewardJsonV2 = "DAILY_REWARD_JSON_V2";
    public const string prefasDailyRewardDataV2 = "DAILY_REWARD_DATA_V2";
    public const string prefasTsCompletedLevels = "TsCompletedLevelData";
    public const string prefasTeamupIAPData = "TEAMUP_IAP_LIST";
    public const string EmojiSet = "EmojiSet"; // the chosen emojis
    public const string giftConfig = "giftConfig";
    public const string giftConfigVersion = "giftConfigVersion";

    // App, menu and rewards.
    public const string gameCount = "Gamecount";
    public const string prefasPreviousVersionCode = "PREVIOUS_VERSION_CODE";
    public const string exitPanelCounter = "ExitPanelCounter";
    public const string prefasInGameCount = "InGameCount"; // matches started in any mode
    public const string prefasSBInGameCount = "prefasSBInGameCount";
    public const string prefasWinCounter = "WinCounter";
    public const string prefasRatingShown = "RatingShown";
    public const string prefasLastActiveTime = "LastActiveTime";
    public const string keyWhatNewPopUp = "ShowWhatNewPopUp";
    public const string keySettingBadge = "SettingBadge"; // present once seen
    public const string keySettingChat = "SettingChatIcon";
    public const string keySound = "Sound";
    public const string keyMusic = "Music";
    public const string keyLanguage = "Language"; // a name of LanguageType; absent as long as the system's is spoken
    public const string prefasVibration = "VIBRATION";
    public const string prefasMicePermission = "prefasMicePermission";
    public const string redBadgeKey = "RedBadge"; // 100 once team-up was opened
    public const string prefasBadgeTeamUp = "Badge_TeamUp";
    public const string kPlayerPrefAvatarBadge = "kPlayerPrefAvatarBadge";
    public const string kPlayerPrefPowerUpsBadge = "kPlayerPrefPowerUpsBadge";
    public const string kPlayerPrefTrailsBadge = "kPlayerPrefTrail";
    public const string kPlayerPrefEmojiBadge = "kPlayerPrefEmoji";
    public const string _CanShowDailyBonus = "CanShowDailyBonus";
    public const string _CanShowQueenChestClaim = "CanShowQueenChestClaim";
    public const string _LNSDBTimeString = "_DBTime";
    public const string _NextDBTimer = "NextDBTimer"; // seconds since 1970
    public const string keyNewgoalPopup = "keyNewgoalPopup";
    public const string prefasSpinAgainStatus = "SpinAgainOnVideoAvailable";
    public const string prefCoinSkipCount = "CoinSkipCount";
    public const string prefCashSkipCount = "CashSkipCount";
    public const string savedWeekendReward = "SavedWeekendReward";
    public const string LimitedTimeOfferShown = "LimitedTimeOfferShown";
    public const string lastShowPromotionTime = "Last_Show_Promotion_Time"; // ticks
    public const string prefSandboxFtueDone = "SandboxFTUEDone";
    public const string sandboxLocalPucks = "sandboxLocalPucks";
    public const string ChallangeUnlocked = "Challange Unlocked";
    public const string PrefasChallangeGameTotalStar = "CHALENGE_LEVEL_{0}_STAR"; // older stars, one key per level; read once and deleted
    public const string PrefasChallangeLastUnlockLevel = "CHALENGE_LAST_LEVEL_UNLOCK";

    // Tutorial and first-time hints, 1 once shown.
    public const string prefasFTUEtrickshotGame = "FTUE_Trickshot_Game";
    public const string prefasFTUEtrickshotLevel = "FTUE_Trickshot_Level";
    public const string prefasFTUERoomCode = "FTUE_Room_Code";
    public const string prefasFTUEFBChallenge = "FTUE_Facebook_Challenge_Button";
    public const string prefasFTUEequipment = "FTUE_EQUIPMENTS_Available";
    public const string prefasFTUEGacha = "FTUE_Gacha";
    public const string prefasFTUEEquipmentBadgeShown = "FTUEEquipmentBadgeShown";
    public const string prefasFTUEMatchRecentlyCompleted = "FTUEMatchRecentlyCompleted";
    public const string prefasFTUEMatchRecentlyCompletedDailyReward = "FTUEMatchRecentlyCompletedDailyReward";
    public const string prefasFTUECompletedButAPIFailed = "FTUECompletedButAPIFailed";
    public const string prefasFTUEWon = "FTUEWon"; // 1 if the match that the key above tells of was won

    // -1 during the guided tutorial, 1 when the first match ends, 0 once the player's card was shown
    public const string prefasFTUEPlayer = "PlayerWhoPlayRecentltFTUE";

    // Offline play and the computer opponent.
    public const string prefasUserAILevelSelection = "USER_AI_SELECTED_LEVEL"; // 1 to 5
    public const string aiConsecutiveWin = "AI_CONSECUTIVE_WIN";
    public const string aiConsecutiveLost = "AI_CONSECUTIVE_LOST";
    public const string aiCurentDifficulty = "AI_CURRENT_DIFFICULTY";
    public const string aiLastLevel = "AI_LAST_LEVEL";
    public const string prefasGameTypeOMP = "GAME_TYPE_OMP"; // 1 free style, 0 black and white, like the next three
    public const string prefasGameTypeTEAMUP = "GAME_TYPE_TEAMUP";
    public const string prefasGameTypeLMP = "GAME_TYPE_LMP";
    public const string prefasGameTypeCOM = "GAME_TYPE_COM";

    /// <summary>
    /// What each account keeps for itself. Every setting that belongs to the account, and not to the machine, has its key here.
    /// </summary>
    public static IReadOnlySet<string> AccountKeys { get; } = new HashSet<string>
    {
        // What was won, and hasn't been reported or shown.
        localProfile, prefasOfflineTrickShotReward, prefasTsCompletedLevels, PrefasChallangeLastUnlockLevel, sandboxLocalPucks,
        offlineLevel, offlineLevelData, savedWeekendReward, prefasFTUECompletedButAPIFailed, prefasFTUEWon,
        _CanShowDailyBonus, prefasDailyRewardDataV2, _NextDBTimer, _CanShowQueenChestClaim, prefClaimQueenChestbox,
        prefasSpinAgainStatus, prefCoinSkipCount, prefCashSkipCount, GachaUtils.PrefChestSlots, GachaUtils.PrefLobbyChest,

        // The match that may still run.
        GameProperties.OnlineGameId.KEY_OnlineGameId, GameProperties.OnlineJoinGameId.KEY_OnlineJoinGameId,
        GameProperties.PlayAgainGameId.KEY_OnlineGameId, GameProperties.OnlinePrivateRoomCode.KEY_OnlinePrivateRoomCode,
        lastGameId, unseenMatch, lastGameStatus, prefasJoinGameIdNotAvailable,

        // What the player has and has chosen, and with whom he had to do.
        prefasOnlineEquipmentData, chosenCountry, keyCountryFlag, sentChallengePlayers, prefReportedPlayers, blockedEventFired,
        LocalPlayPlatform.ScoresKey,
    };

    /// <summary>With these a guest is known again, though all other settings are lost.</summary>
    public static IReadOnlyList<string> SpareKeys { get; } = [deviceId, knownGuest, nameof(GameProperties.HelpCount)];

    /// <summary>Kept encrypted at rest.</summary>
    public static IReadOnlyList<string> SecretKeys { get; } =
        [playerDetailsJason, deviceId, GameProperties.AuthToken.KEY_AuthToken, prefasFCMDeviceToken, PlayerPrefsPlus.KeyOfFiles];
}
