/*
 * Keeps a few values of the running game behind static members (whether the module is on, which
 * tutorial steps are done, an advertisement id) and asks a web service where the player is. The
 * static members reach their state through App.Current, so an App must be current before they are
 * used. SetModuleStatus has to come before InitProcess, which raises the stored run count once if
 * the module is on and a token is given. The reporting methods either write a log line while the
 * module is off or have empty bodies, so calling them sends nothing.
 */
using System.Runtime.CompilerServices;

namespace Strivane.Game;

/// <summary>
/// The moments of the game that a second reporting service may listen to. None does: the remote configuration only switches
/// the module on, and the module counts the runs in which it was.
/// </summary>
public sealed class StrivaneAllEvents
{
    /// <summary>
    /// ReopenCount is stored in the settings under this text; a count saved under the old text
    /// would no longer be found if it changed.
    /// </summary>
    public const string ReopenCountKey = "Reopen";
    public const string AWSDebug = "[ AWS ]";

    /// <summary>
    /// Begins with the name of its query parameter, so LocationServiceURL puts it straight after
    /// the question mark and appends the key. It goes into the address unescaped: keep the names
    /// joined by commas, without spaces.
    /// </summary>
    const string LocationFields = "fields=status,message,continent,continentCode,country,countryCode,region,regionName,city,district,zip,"
        + "lat,lon,timezone,offset,currency,isp,org,as,asname,reverse,mobile,proxy,hosting,query";

    /// <summary>
    /// Names of the tutorial properties that are set to true. They are held in memory and not in
    /// the settings, so they don't outlive this object.
    /// </summary>
    readonly HashSet<string> engagements = [];
    /// <summary>
    /// This text is what AndroidAdvertisementId returns until an id is assigned, so a reader can't
    /// test for null or empty to learn that there is none.
    /// </summary>
    string advertisementId = "not defind ";
    /// <summary>
    /// Both start as false: the module is off until SetModuleStatus gets a positive number, and
    /// counted turns true in InitProcess and is not set back.
    /// </summary>
    bool active, counted;

    /// <summary>
    /// Looked up at each use and not kept in a static field, so the static members work on the
    /// state that belongs to the current App.
    /// </summary>
    static StrivaneAllEvents Here => App.Current.Get<FirebaseManager>().GameEvents;

    public static bool ModuleActivation => Here.active;

    /// <summary>The runs in which the module was on; writing adds to them.</summary>
    public static int ReopenCount
    {
        get => App.Current.Settings.GetInt(ReopenCountKey);
        // Assign the number of runs to add, not the new total: with 4 stored, assigning 1 stores
        // 5. ReopenCount++ would therefore assign 5 and store 9.
        set => App.Current.Settings.Set(ReopenCountKey, ReopenCount + value);
    }

    // How far a new player has come in the tutorial.
    public static bool FirstTimeUserEngagementStart { get => Engaged(); set => Engage(value); }
    /// <summary>
    /// The property's own name is the key of its flag, filled in by the compiler, so a further step
    /// needs no more than another property of this shape.
    /// </summary>
    public static bool FirstTimeUserEngagementMovePucks { get => Engaged(); set => Engage(value); }
    public static bool FirstTimeUserEngagementMoveSticker { get => Engaged(); set => Engage(value); }
    public static bool FirstTimeUserEngagementPocketCoin { get => Engaged(); set => Engage(value); }
    public static bool FirstTimeUserEngagementEnd { get => Engaged(); set => Engage(value); }
    public static bool FirstTimeUserEngagementSkip { get => Engaged(); set => Engage(value); }

    public static string AndroidAdvertisementId { get => Here.advertisementId; set => Here.advertisementId = value; }

    /// <summary>
    /// Tells where on the map a network address is. Which service is asked, and with which key, are settings; without them it is the
    /// game's server.
    /// </summary>
    public static string LocationServiceURL =>
        $"{App.Current.Settings.GetString("LocationServiceHost", App.Current.Server)}/json?{LocationFields}"
        + $"&key={Uri.EscapeDataString(App.Current.Settings.GetString("LocationServiceKey"))}";

    /// <summary>Asks where the player is: the answer's text and true, or what went wrong and false.</summary>
    public static void LocationService(Node behavior, Action<string, bool> onCompletion) =>
        App.Current.Web.Send(behavior, new(LocationServiceURL), answer => onCompletion(answer.Error ?? answer.Text, answer.Error == null));

    /// <summary>
    /// Any number above zero switches the module on; zero and negative numbers switch it off. The
    /// mark that this run was counted stays, so switching off and on again doesn't count the run
    /// twice.
    /// </summary>
    public static void SetModuleStatus(int moduleActivationValue) => Here.active = moduleActivationValue > 0;

    /// <summary>
    /// Can be called repeatedly. Without a token it only logs, and with the module off it does
    /// nothing; in both cases the run stays uncounted, so a later call with a token and the module
    /// on still counts it.
    /// </summary>
    public static void InitProcess(string accessToken, APIPlayerProfileData data, Node behavior, string classThatInitiateIt)
    {
        var log = App.Current.Log;
        if (string.IsNullOrEmpty(accessToken)) log.Info(AWSDebug + " Accesstoken null for AWS module init . ");
        else if (ModuleActivation)
        {
            if (!Here.counted)
            {
                // Adds one to the stored count, as the setter adds what it is given.
                ReopenCount = 1;
                SendSessionData(data, behavior);
                Here.counted = true;
            }
            log.Warn(AWSDebug + " Already Initialized");
        }
    }

    public static void SendSessionData(APIPlayerProfileData data, Node behavior) => NoteIfOff(nameof(SendSessionData));
    public static void Tutorialfunnel() => NoteIfOff(nameof(Tutorialfunnel));
    public static void PaidAdImpression(
        long valuemicros, string currency, string precision, string adUnitId, string network, string type) =>
        NoteIfOff(nameof(PaidAdImpression));

    /// <summary>
    /// CallerMemberName passes the name of the calling property, the same for its get and its set,
    /// so both meet at one entry. Call it without an argument, and from the property itself: a
    /// helper in between would pass its own name.
    /// </summary>
    static bool Engaged([CallerMemberName] string step = "") => Here.engagements.Contains(step);

    static void Engage(bool done, [CallerMemberName] string step = "")
    {
        // Repeating a step is harmless: adding a name that is present, or removing one that is
        // absent, leaves the set as it is.
        if (done) Here.engagements.Add(step);
        else Here.engagements.Remove(step);
    }

    /// <summary>
    /// With the module on this writes nothing, so its callers then have no effect; that holds for
    /// the SendSessionData call in InitProcess, which is reached only with the module on.
    /// </summary>
    static void NoteIfOff(string what)
    {
        if (!ModuleActivation) App.Current.Log.Info($"{AWSDebug}{what} will not be send as AWS module is not active ");
    }

    // Nothing is recorded of these.
    public static void FirstOpen(float loadScreenTime) { }
    public static void ReOpen(float loadScreenTime, int reopencount) { }
    public static void Init(string accessToken, string classname) { }
    /// <summary>
    /// Long runs of neighbouring int parameters mean that the compiler won't notice two swapped
    /// arguments; naming them at the call avoids that.
    /// </summary>
    public static void SessionStart(string sessionId, string userId, string userLoggedInAs, string userName, string ip,
        int iapStatus, int newUser, int xp, string countryName, int coins, int cash, int puckUsing, int frameusing, int strikerUsing,
        int diamond, int level, int noAds, int bankrupt, int reported, int onlineWin, int onlineLost, int freeStyleWin, int freeStyleLost,
        int teamUpWin, int teamUpLost, int teamUpFreeStyleWin, int teamUpFreeStyleLost, int computerWin, int computerLost,
        int computerfreestylewin, int computerfreestyleLost, int goldFinger, int powder, int assistance,
        string sessionUniqueId, Node behavior)
    { }
    public static void LoginType(bool faceBookLogIn, bool guestLogIn, bool logInFaceBookFriendsPage) { }
    public static void StoreVisited(string storeTab) { }
    public static void GameMode(string name, string type, string group, string room, string difficulty, string playerStatus) { }
    public static void GameStarted(string gameModeName) { }
    public static void GameEnd(string gameModeName, string lobby, string status, string gameType) { }
    public static void GameEnd(string gameModeName, string status) { }
    public static void GameEnd(string gamedetails) { }
    public static void Rematch(
        string status, string gameType, string roomMode, string roomCode, string lobbyId, string id, string ownerId)
    { }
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
