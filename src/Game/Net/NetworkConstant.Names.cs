namespace Strivane.Game;

// The names of events, and other words of the wire.
public static partial class NetworkConstant
{
    // Events
    public const string connect = "connect";
    public const string disconnect = "disconnect";
    public const string error = "error";
    public const string updatePosition = "updatePosition";
    public const string joinGame = "joinGameV1";
    public const string teamupJoinGame = "joinGameV1";
    public const string gameSync = "gameSync";
    public const string getGameSync = "getGameSync";
    public const string exitGame = "exitGame";
    public const string inGameEmoji = "inGameEmoji";
    public const string EmitChatMsg = "inGameChat";
    public const string inGameGift = "inGameGift";
    public const string gameTimer = "gameTimer";
    public const string startGame = "startGame";
    public const string playAgain = "playAgainV1";
    public const string exitLobby = "exitLobbyV2";
    public const string autoLogout = "autoLogout";
    public const string lastGameId = "lastGameId";
    public const string resumeGameV2 = "resumeGame";
    public const string isRunning = "isRunning";
    public const string playerCount = "playerCount";
    public const string getLevelUp = "getLevelUp";
    public const string queenChestCount = "queenChestCount";
    public const string challengeAccept = "challengeAccept";
    public const string challengeRecieved = "challengeRecieved";
    public const string acceptChallenge = "acceptChallenge";
    public const string leaveChallenge = "leaveChallenge";
    public const string pvpPrivateCreateRoom = "createRoom";
    public const string pvpPrivateJoinRoom = "joinRoom";
    public const string pvpPrivateExitRoom = "exitRoom";
    public const string fbOnlineStatus = "fbOnlineStatus";
    public const string switchPlayers = "switchPlayers";
    public const string teamupLobbyURLList = "lobbyServer";
    public const string teamupRunningGame = "runningGame";
    public const string addBuddy = "addBuddy";
    public const string sendNotificationToOnlineBuddies = "sendNotificationToOnlineBuddies";
    public const string socketGoalNotification = "goalUpdated";
    public const string goalServerEventName = "otherServerConfig";

    // Why an event was refused
    public const string underMaintainance = "isUnderMaintain";
    public const string forceUpdate = "isForceUpdate";
    public const string insufficientCoins = "insufficient_coins";

    // What a video doubles
    public const string typeRVLevelUp = "levelUpReward";
    public const string typeRVTrickShot = "tsLevelUpReward";
    public const string typeRVQueenChest = "queenChestBoxReward";
    public const string typeRVSpinWheel = "spinWheelReward";
    public const string typeRVTrickshotMilestone = "tsMilestoneReward";

    // How the keys of downloads begin
    public const string avatarKey = "charpic35_";
    public const string trailKey = "trail_";
    public const string emojiKey = "emoji_";
    public const string emojiPrefabKey = "emojiPrefab_";
    public const string strikerIconKey = "strikerIcon_";
    public const string strikerSkinKey = "TextStriker_";
    public const string puckIconKey = "puckIcon_";
    public const string puckSkinKey = "textPuck_";
    public const string frameKey = "Frameui_";
}
