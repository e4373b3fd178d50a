/*
 * Combines compile-time numbers and address pieces with a small set of values that change during
 * play. The changing ones look static to their callers, but each property passes through Live to
 * the Changing object of the current GameManager. Two games in one process therefore keep separate
 * values, and a GameManager must exist before any of these properties is used.
 */
namespace Strivane.Game;

// Shared numbers and addresses, and the few values that change while the game runs.
public static partial class Constant
{
    public const float lobbyTimeout = 45;
    public const float cCoinYPos = 0.178f;
    public const float cStrikerYPos = 0.1658002f;
    public const float cCoinDiameter = 0.5145482f;
    public const float cStrikerDiameter = 0.6994423f;
    public const float cStrikerSliderYPos = 320;
    public const float cCoinStopVelocity = 0.002f;
    /// <summary>
    /// Lower end of a range whose upper end is the next constant. Keep this one the smaller of the
    /// two, or no ratio can lie between them.
    /// </summary>
    public const float minimumAspectRatioForBanner = 0.43f;
    public const float maximumAspectRatioForBanner = 0.5f;
    public const float ChallengeSentWaitingTime = 1;
    public const float bannerAdsWaitTime = 15;
    public const int FREE_PROFILE_COUNT = 13;
    public const int PREMIUM_PROFILE_COUNT = 12;
    public const int IN_GAME_MOJI = 16;
    public const int IN_GAME_TRAIL = 1;

    // Red, green, blue, alpha.
    public static readonly (byte r, byte g, byte b, byte a) mRedColor = (188, 0, 19, 255);
    public static readonly (byte r, byte g, byte b, byte a) mGreenColor = (126, 236, 41, 255);

    public const string urlAndroidStoreStrivane = "https://strivane.example/android";
    public const string urlIOSStoreStrivane = "https://strivane.example/ios";
    public const string urlAndroidStoreTarnell = "https://tarnell.example/android";
    /// <summary>
    /// Holds the same address as urlFacebookStrivane, though its name speaks of an id. If the page
    /// moves, both have to change.
    /// </summary>
    public const string iDFacebookStrivane = "https://social.example/strivane";
    public const string urlFacebookStrivane = "https://social.example/strivane";
    public const string urlTwitterStrivane = "https://news.example/strivane";
    public const string urlPrivacyPolicy = "https://strivane.example/privacy";
    /// <summary>
    /// Ends in a slash because GetFbUserPicUrl puts the picture's id directly behind it: "123" at
    /// size 100 continues as "123/picture?width=100&amp;access_token=" and the token.
    /// </summary>
    public const string urlGraph = "https://graph.social.example/";
    public const string appJsonBaseURI = "/api/v2/json/get/SV/";
    /// <summary>
    /// Ends in "conf_ver=", so the version must follow at once, and appJsonEndPoint then continues
    /// the query with its "&amp;". Version 7 gives "?lang=en&amp;conf_ver=7&amp;lang_ver=0".
    /// </summary>
    public const string appJsonMidPoint = "?lang=en&conf_ver=";
    public const string appJsonEndPoint = "&lang_ver=0";
    public const string currAppleId = "";
    public const string CurrPackageName = "";

    /// <summary>Where the pictures of the inbox are kept.</summary>
    public static string INBOX_PATH => App.Current.Folder + "/Inbox/";

    /// <summary>The profile as it was last saved.</summary>
    public static string playerDataJsonString { get => Live.playerDataJsonString; set => Live.playerDataJsonString = value; }

    public static int EveryDayOfferMaxDays { get => Live.EveryDayOfferMaxDays; set => Live.EveryDayOfferMaxDays = value; }

    /// <summary>Coins or notes that still fly to the header.</summary>
    public static int COIN_CASH_COUNT { get => Live.COIN_CASH_COUNT; set => Live.COIN_CASH_COUNT = value; }

    public static bool IsPermissionOpen { get => Live.IsPermissionOpen; set => Live.IsPermissionOpen = value; }

    /// <summary>
    /// GetRoomCodeShareMessage overwrites this with the finished invitation at each call, so it
    /// holds the latest one built, not a pattern.
    /// </summary>
    public static string strRoomCodeMessage { get => Live.strRoomCodeMessage; set => Live.strRoomCodeMessage = value; }

    /// <summary>
    /// Looked up anew at each access. Keeping the result in a static field would tie all games of
    /// the process to the hub that came first.
    /// </summary>
    static Changing Live => GameManager.Instance.constants;

    /// <summary>What changes lives with the hub, so that several games can run in one process.</summary>
    internal sealed class Changing
    {
        /// <summary>
        /// Until a profile is assigned this is a plain word and not JSON, so it mustn't be parsed
        /// before then.
        /// </summary>
        public string playerDataJsonString = "playerDataJsonString";
        public int EveryDayOfferMaxDays = 5;
        public int COIN_CASH_COUNT;
        public bool IsPermissionOpen;
        public string strRoomCodeMessage = "";
    }
}
