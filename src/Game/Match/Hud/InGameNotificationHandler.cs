/*
 * Turns the type of an announcement into title, words and colours, and has the hub play the
 * banner. ShowNotification looks the type up in a fixed table, Write copies the row into the hub's
 * shared record, and InGameNotification reads that record when it is shown and puts an empty one
 * in its place. Callers may set ownPuck or pocketed in the record beforehand, as MatchHud does;
 * nothing here overwrites them.
 */
using static Strivane.Game.InGameNotificationColor;
using static Strivane.Game.InGameNotificationType;

namespace Strivane.Game;

/// <summary>Writes what a banner announces into the hub's record, and plays it.</summary>
public sealed class InGameNotificationHandler
{
    /// <summary>
    /// The first colour of a row is the one InGameNotification paints with, as it reads only
    /// bgGlowColor: QUEEN_COVERED, with GREEN before YELLOW, comes out green.
    /// </summary>
    static readonly Dictionary<InGameNotificationType, Banner> banners = new()
    {
        [GAME_START_FREE_STYLE] = new("GAME START", "Pocket any puck", GREEN, GREEN, BLUE, BLUE),
        [GAME_START_BLACK_AND_WHITE] = new("GAME START", "Pocket your own puck", GREEN, GREEN, BLUE, BLUE),
        [FOUL_POCKET_YOUR_COIN_FIRST] = new("FOUL", "Pocket your pucks first before Queen!", RED, RED, BLUE, BLUE),
        [FOUL_OPPONENT_COIN_POCKETED] = new("FOUL", "Opponent's Puck Pocketed!", RED, RED, BLUE, BLUE),
        [FOUL_YOUR_COIN_POCKETED_BY_OPPONENT] = new("FOUL", "Opponent pocketed your puck", RED, RED, BLUE, BLUE),
        [FOUL] = new("FOUL", "", RED, RED, BLUE, BLUE),
        [DOUBLE_POCKET] = new("AWESOME !!", "2 pucks pocketed together", BLUE, BLUE, BLUE, BLUE),
        [TRIPPLE_POCKET] = new("EXCELLENT !!", "3 pucks pocketed together", BLUE, BLUE, BLUE, BLUE),
        [FOUR_POCKET] = new("EXCELLENT !!", "4 pucks pocketed together", BLUE, BLUE, BLUE, BLUE),
        [QUEEN_POCKETED] = new("QUEEN POCKETED", "", YELLOW, YELLOW, YELLOW, YELLOW),
        [QUEEN_COVERED] = new("QUEEN COVERED", "", GREEN, YELLOW, YELLOW, YELLOW),
        [QUEEN_NOT_COVERED] = new("QUEEN NOT COVERED", "", RED, YELLOW, YELLOW, YELLOW),
        [OPPONENT_WON] = new("OPPONENT WINS", "", RED, YELLOW, RED, RED),
        [OPPONENT_WON_REASON_OPPONENT_COIN_POCKETED] = new("OPPONENT WINS", "Opponent's Coin Pocketed", RED, YELLOW, RED, RED),
        [OPPONENT_WON_REASON_QUEEN_NOT_POCKETED] = new("OPPONENT WINS", "Queen Not Pocketed", RED, YELLOW, RED, RED),
        [OPPONENT_WON_REASON_YOUR_TURN_EXHAUSTED] = new("OPPONENT WINS", "Your Turn Exhausted", RED, YELLOW, RED, RED),
        [YOU_WON] = new("YOU WON!", "", GREEN, GREEN, BLUE, BLUE),
        [YOU_WON_REASON_OPPONENT_TURN_EXHAUSTED] = new("YOU WON!", "Opponent Turn Exhausted", GREEN, GREEN, BLUE, BLUE),
        [DRAW] = new("MATCH DRAW", "", RED, YELLOW, RED, RED),
        [COMPLETED] = new("LEVEL COMPLETED", "", GREEN, GREEN, BLUE, BLUE),
        [FAILED] = new("LEVEL FAILED", "", RED, RED, RED, RED),
        [TEAMMATE_LEFT] = new("{0} LEFT", "Play your teammates turn", RED, YELLOW, RED, RED),
    };

    /// <summary>A banner was shown in this turn; who waits for it clears the flag.</summary>
    public bool isDisplayed { get; set; }

    /// <summary>Plays a banner. The two that announce a failed queen have no row here: their words are in the record already.</summary>
    /// <param name="type">What it announces.</param>
    /// <param name="teamMate">Who has left, where that is announced.</param>
    public void ShowNotification(InGameNotificationType type, string teamMate = "")
    {
        // Set before the check for NONE, so the flag goes up even when no banner plays.
        isDisplayed = true;
        if (type == NONE) return;
        var hub = GameManager.Instance;
        // A type without a row leaves the record as the caller filled it, and the banner still
        // plays.
        if (banners.TryGetValue(type, out var banner)) Write(hub._InGameNotificationData, type, banner, teamMate);
        hub.PlayInGameNotification();
    }

    static void Write(InGameNotificationData data, InGameNotificationType type, Banner banner, string teamMate)
    {
        var title = type == TEAMMATE_LEFT ? Phrase.Of(banner.Title, teamMate) : banner.Title;
        // This sets both messages, so it has to run before the lines below that replace them.
        data.SetInGameNotificationSettings(banner.Strip, banner.Back, banner.Text, banner.Glow, title, banner.Message, "");
        if (type == GAME_START_FREE_STYLE) data.isFreeStyle = 1;
        if (type == QUEEN_COVERED) data.isQueen = 1;
        if (type == TEAMMATE_LEFT) data.teamMateName = teamMate;
        // In the LMP scene the row's sentence "Pocket your own puck" stays whole; elsewhere it is
        // split around a picture.
        if (type != GAME_START_BLACK_AND_WHITE || GameUtility.GetActiveScene() == SceneState.LMP) return;
        // The player's own puck stands between the words.
        data.msg1 = "Pocket your";
        data.msg2 = "puck";
        // A number of 0 or more makes the banner show the picture; ownPuck, if filled, then
        // replaces the profile's puck.
        data.puckId = GameManager.Instance.dataManager.PlayerProfileData.puck;
    }

    /// <summary>
    /// Back comes before Strip here, while SetInGameNotificationSettings takes the strip first;
    /// Write passes them in that other order.
    /// </summary>
    sealed record Banner(string Title, string Message,
        InGameNotificationColor Back, InGameNotificationColor Strip, InGameNotificationColor Glow, InGameNotificationColor Text);
}
