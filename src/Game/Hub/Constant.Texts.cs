/*
 * Supplies the fixed wording of toasts, notices and labels, together with some names that count by
 * their spelling, such as tags and a notification channel. The values are compile-time constants:
 * they can't change while the game runs, and an assembly that uses them keeps the old wording
 * until it is built again. Texts with {0} or {1} are patterns, which the caller must fill before
 * showing them; the others can be shown as they stand.
 */
namespace Strivane.Game;

// Texts and names that several features share.
public static partial class Constant
{
    // Toasts and notices.
    public const string strNoInterNet = "Internet not available!";
    public const string strConnectingtoserver = "Connecting to server!";
    public const string strResumeGame = "Checking for running game!";
    public const string msgTableDestroyed = "Room Unavailable";
    public const string strBackKeyBlock = "Back key functionality is not available!";
    public const string msgOnToastSomethingwentWrong = "Something went Wrong";
    public const string msgOnToastUnauthorized = "Unauthorized Access";
    public const string msgOnToastComingSoon = "Coming Soon";
    public const string strNoInternetPowerup = "Internet access required to use Power Up";
    public const string strRating = "Thanks for the rating";
    public const string strLoadingVideo = "Loading Video!";
    public const string strNotEnoughCoins = "Not enough coins!";
    /// <summary>
    /// Low funds have several wordings here: this one for cash, msgOnLowCoin for coins,
    /// strNotEnoughCoins with an exclamation mark, and strNotEnoughCashCoin for either. They are
    /// independent constants, so a new wording has to be made in each of them.
    /// </summary>
    public const string msgOnLowCash = "Not enough cash";
    public const string msgOnLowCoin = "Not enough coin";
    public const string strNotEnoughCashCoin = "Not enough cash/coin!";
    public const string strNoKey = "Not enough key!";
    public const string strIapNotInitialized = "Loading In-App Products";
    public const string strIapPurchaseFailed = "In-App Purchase Failed!";
    public const string strIapPurchaseSuccessfull = "In-App Purchase Successfull!";
    public const string strPowerupPurchaseSuccessfull = "Power up purchased!";
    public const string strFetchingData = "Fetching Data";
    public const string strLoadingCountryies = "Loading Countries!";
    public const string msgNoSeason = "Currently no season is running!";
    public const string puckFullMsg = "Full of pucks";
    public const string puckPurchase = "Puck purchased!";
    public const string strNoMsg = "No message available";
    public const string msgBan = "You are baned";
    public const string msgSwitchPlayer = "Team switched";
    public const string msgLoginRequired = "Please Login for VIP Lounge";
    public const string msgToastLoginSuccesfully = "Login Succesfully";
    public const string msgToastVIPMatchTemporaryClosed = "VIP match temporary closed";
    public const string strSignInFailed = "Sign In Failed!";
    public const string strSignInSuccessful = "Sign In Successful!";
    /// <summary>
    /// The limit of 4 is only words here. Whoever changes the length that is checked must change
    /// this text too, or the player is told a wrong minimum.
    /// </summary>
    public const string strMinChars = "Enter atleast 4 charaters";
    public const string strSpaceChars = "Only space not allow";

    // Rooms and challenges.
    public const string msgOnNotificationExpired = "Request Expired!";
    public const string msgOnToastLobbyLocked = "Sorry, this lobby is locked!";
    /// <summary>
    /// One text covers both a wrong code and one that has run out, so the player can't tell from it
    /// which of the two happened.
    /// </summary>
    public const string msgOnToastInvalidOrExpired = "Invalid/Expired Room code";
    public const string msgOnToastRoomFull = "Room is Full";
    public const string msgOnToastMatchRunning = "Match Already Started";
    public const string strLoginRequiredToast = "Login required, go to the request section to accept the  challenge";
    public const string strInfoMsgCantPlay = "Can't Play Right Now";
    public const string strInfoMsgExpired = "Challenge has expired";
    public const string strInfoMsgRequestSent = "Challenge Request Sent";
    /// <summary>
    /// The sentence of strInfoMsgCantPlay with a name in front: "Guest1234" gives "Guest1234 Can't
    /// Play Right Now". Use the other one where no name is known, since an unfilled {0} would be
    /// shown literally.
    /// </summary>
    public const string strInfoMsgUserLeft = "{0} Can't Play Right Now";
    public const string strGameMsgChallenge = "{0} Challenged You";
    public const string strGameMsgAccept = "{0} Accepted";
    /// <summary>
    /// Takes two values, and their order decides what stands left of the dash: "A" and "B" give "A
    /// - B". With string.Format, passing only one of them throws a FormatException.
    /// </summary>
    public const string strGameMsgLobby = "{0} - {1}";
    public const string strfriendOnLowerVersion = "Challenge not sent : Game version mismatch";
    public const string strChallengeNoFound = "Challenge not found";

    // Friends and reports.
    public const string strRequestSent = "Request Sent!";
    public const string strMaxBudiesReached = "Max Buddies Reached!";
    public const string strTooFast = "That was too fast. Please wait a moment.";
    public const string strRequestPending = "Request pending";
    public const string strAlreadyFriend = "Already Friend!";
    public const string strSentTo = "Sent to {0}";
    public const string reportPlayerExceeded = "You have exceeded daily report limit";
    public const string reportSuccessful = "Report Successful";

    // Labels and names.
    public const string challangeCompleteStringHeader = "_CONGRATULATIONS!";
    public const string challangeFailedStringHeader = "_Try Again";
    public const string strFreeSpinIconText = "Free Spin";
    public const string strFreeGiftIconText = "Free Gift";
    /// <summary>
    /// Nothing separates "for" from {0}, so the value must bring its own space or line break: "5"
    /// ends the text in "for5", " 5" in "for 5". The line breaks are fixed in the text.
    /// </summary>
    public const string offlineAdRewardText = "Rewards have been added \nfor the video you watched \nfor{0}";
    /// <summary>
    /// The same message without its last line, for when there is nothing to put behind "for".
    /// </summary>
    public const string offlineAdRewardDefaultText = "Rewards have been added \nfor the video you watched";
    public const string EventTagWatchAdMystery = "WatchAdForMysteryCard";
    public const string GAME_NAME = "Strivane";
    /// <summary>
    /// On Android a channel is known by its id, and the player's choices for sound and importance
    /// hang on it. Another id makes another channel, which starts without those choices.
    /// </summary>
    public const string NotificationChannelId = "sv_notification";
    public const string keyCrossOrigin = "Origin";
    /// <summary>
    /// The tags from here to tagOfNet are identifiers, not wording. Whatever carries a tag and
    /// whatever compares it must use the same spelling, including case and underscore, so don't
    /// translate or tidy them.
    /// </summary>
    public const string tagBlackCoin = "Coin_Black";
    public const string tagWhiteCoin = "Coin_White";
    public const string tagQueenCoin = "Coin_Queen";
    public const string tagOfNet = "Net";
    public const string strHead = "Head";
    public const string strTail = "Tail";
}
