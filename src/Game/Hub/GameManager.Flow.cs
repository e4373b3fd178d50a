namespace Strivane.Game;

// How the screens lead to one another. Each flag belongs to the screens that it names.
public partial class GameManager
{
    // Currency prompts.
    public int requiredAmtOnLobbyJoin; // the amount missing
    public bool isCashNotEnoughPopup; // it's cash, not coins
    public bool isOutOfCoinPopUpOkButton;
    public bool _ShowCashStore;

    // Menu and its panels.
    public bool isGameRunning; // the sign-in screen was shown, so the menu opens on its main screen
    public bool isOMPStoreOpen; // a match asked for the store
    public bool opensSettings; // the menu is loaded anew, since its language has changed there
    public bool isRateViaSetting;
    public bool isPanelVdoOn;
    public bool IsTsRVPowerpUpOpen;
    public bool isUpdateShown;
    public bool isFromInbox;
    public string MaintenanceMsg = "";
    public bool mFromGameOverScreen = true; // the next chest comes from a result screen
    public bool mFromReferEarn;
    public bool isGoalFromMenu;
    public float preInterstitialTimer;
    public bool _isStarterPackClicked;
    public bool isOMPselectionMode; // the match leads back to the online mode selection
    public bool isLoadingEnable;
    public bool isInResumeFlow; // a running game is being resumed: no entry popups
    public bool canShowLevelupScreen;
    public bool canOpenFacebookTabInChallengeScreen = true;
    public bool isAlreadyOneChallengeResponded;
    public string onlineState = "";
    public string StarterPackPurchaseId = "";

    // Equipment lists and badges.
    public bool IsLoadStriker;
    public bool IsLoadPuck;
    public bool IsLoadFrame;
    public bool IsLoadAvatar;
    public int TOTAL_AVATAR;
    public bool isLoginSwitch; // the account changed: refresh the cells
    public bool canWeEnableBadgeOnAvatar;
    public bool canWeEnableBadgeOnPowerUps;
    public bool canWeEnableBadgeOnTrail;
    public bool canWeEnableBadgeOnEmoji;

    // What has arrived from the server in this run or login.
    public bool isAppJSONDataFetched;
    public bool isFetchedEquipment;
    public bool isFetchedStarterPack;
    public bool _IsSpinWheelTimeFetched;
    public bool isDailyRewardRequested;
    public bool loginCompleted; // the start-of-game event is still to be sent
    public bool canResumeTeamupGame;
    public bool isNoAdsPurchased;

    // For analytics.
    public bool isInternetOnStartGame;
    public bool analyticsPlayerReported;
    public bool analyticsInGameChat;
    public bool isLowMemorySent;

    // Sandbox.
    public bool ReplayingSandboxFTUE { get; set; }
    public bool SBSkipAdAfterFTUE { get; set; }
    public bool SandboxFromComeputerMode { get; set; }
}
