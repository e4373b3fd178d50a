namespace Strivane.Game;

/// <summary>
/// The moments of the game that a second reporting service may listen to. None does: the remote configuration only switches
/// the module on, and the module counts the runs in which it was.
/// </summary>
public sealed class StrivaneAllEvents
{
    public const string ReopenCountKey = "Reopen";
    public const string AWSDebug = "[ AWS ]";

    bool active, counted, strikerMoved;

    static StrivaneAllEvents Here => App.Current.Get<FirebaseManager>().GameEvents;

    public static bool ModuleActivation => Here.active;

    /// <summary>The runs in which the module was on; writing adds to them.</summary>
    public static int ReopenCount
    {
        get => App.Current.Settings.GetInt(ReopenCountKey);
        set => App.Current.Settings.Set(ReopenCountKey, ReopenCount + value);
    }

    /// <summary>The player has pulled the striker in the tutorial.</summary>
    public static bool FirstTimeUserEngagementMoveSticker { get => Here.strikerMoved; set => Here.strikerMoved = value; }

    public static void SetModuleStatus(int moduleActivationValue) => Here.active = moduleActivationValue > 0;

    public static void InitProcess(string accessToken, APIPlayerProfileData data, Node behavior, string classThatInitiateIt)
    {
        var log = App.Current.Log;
        if (string.IsNullOrEmpty(accessToken)) log.Info(AWSDebug + " Accesstoken null for AWS module init . ");
        else if (ModuleActivation)
        {
            if (!Here.counted)
            {
                ReopenCount = 1;
                SendSessionData(data, behavior);
                Here.counted = true;
            }
            log.Warn(AWSDebug + " Already Initialized");
        }
    }

    public static void SendSessionData(APIPlayerProfileData data, Node behavior) => NoteIfOff(nameof(SendSessionData));
    public static void Tutorialfunnel() => NoteIfOff(nameof(Tutorialfunnel));
    public static void PaidAdImpression(long valuemicros, string currency, string precision, string adUnitId, string network, string type) =>
        NoteIfOff(nameof(PaidAdImpression));

    static void NoteIfOff(string what)
    {
        if (!ModuleActivation) App.Current.Log.Info($"{AWSDebug}{what} will not be send as AWS module is not active ");
    }

    // Nothing is recorded of these.
    public static void FirstOpen(float loadScreenTime) { }
    public static void ReOpen(float loadScreenTime, int reopencount) { }
    public static void Init(string accessToken, string classname) { }
    public static void LoginType(bool faceBookLogIn, bool guestLogIn, bool logInFaceBookFriendsPage) { }
    public static void StoreVisited(string storeTab) { }
    public static void GameMode(string name, string type, string group, string room, string difficulty, string playerStatus) { }
    public static void GameStarted(string gameModeName) { }
    public static void GameEnd(string gameModeName, string lobby, string status, string gameType) { }
    public static void GameEnd(string gameModeName, string status) { }
    public static void GameEnd(string gamedetails) { }
    public static void Rematch(string status, string gameType, string roomMode, string roomCode, string lobbyId, string id, string ownerId) { }
    public static void EquipmentsVisited(string equipmentsType) { }
    public static void EquipmentsSelected(string equipmentsType, string equipmentId) { }
    public static void EquipmentsEquip(string equipmentId, string equipmentsType, bool success) { }
    public static void TrickShortLevelSelected(int level) { }
    public static void TrickShortLevelPlayed(int level, int numberOfAttempt, int starReceived) { }
    public static void InterstitalAdFetch(string adPlacement, string mode, string adType) { }
    public static void InterstitalAdShown(string adPlacement, string mode, string adType) { }
    public static void RewardVideoAdShown(string details, string adType) { }
    public static void EmojiSentByUser(int emojiId, string emojiGroup) { }
    public static void SuccessInApppurchase(string location, string name, string id, string price, string currency, string description,
        string currencyCode, string rewardAmount, string payload)
    { }
    public static void FailedInApppurchase(string name, string id, string price, string currency, string description,
        string currencyCode, string payload, string failureReason)
    { }
    public static void virtualCurrencyReceived(string name, string placement, string type, int amount, string firebaseMappedkey) { }
    public static void VirtualCurrencySpend(string name, string placement, string type, int amount, string firebaseMappedkey) { }
    public static void PlayerBankruptForFirstTime(bool status, int responseData, int profileData, string actionPopupName) { }
    public static void PowerUpSink(string powerUpDetails, int value) { }
    public static void PowerUpSource(string powerUpDetails, int amount) { }
}
