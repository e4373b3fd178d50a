/*
 * Maps the targets that a news entry can name to the menu calls that lead there. A tap on a news
 * card without a reward comes to GotoInboxNavigation, which closes the inbox first, then looks the
 * target up in Ways and runs what it finds. A new target needs an entry in that table, or the tap
 * does no more than close the inbox.
 */
using Strivane.Game.Inbox;
using static Strivane.Game.Inbox.InboxNavigation;
using static Strivane.Game.Shortcuts;
using State = Strivane.Game.MainMenuUIPanelState;

namespace Strivane.Game;

// Where the entries lead inside the game. Each way goes by the menu's own entry, with its checks.
public sealed partial class InboxManager
{
    /// <summary>
    /// Built at the first use and then kept by this manager. The lambdas read Canvas when a way is
    /// taken, not when the table is built, so the table itself holds on to no canvas.
    /// </summary>
    Dictionary<InboxNavigation, Action> Ways => field ??= new()
    {
        [GO_TO_STRIKER] = static () => GotoEquipmentScreen(EquipmentTab.STRIKER),
        [GO_TO_PUCK] = static () => GotoEquipmentScreen(EquipmentTab.PUCK),
        [GO_TO_FRAME] = static () => GotoEquipmentScreen(EquipmentTab.FRAME),
        [GO_TO_AVATAR] = static () => GotoEquipmentScreen(EquipmentTab.AVATAR),
        [GO_TO_POWERUP] = static () => GotoEquipmentScreen(EquipmentTab.POWERUP),
        [GO_TO_STORE_CASH] = static () => GotoStoreScreen(StoreTab.Cash),
        [GO_TO_STORE_COIN] = static () => GotoStoreScreen(StoreTab.Coin),
        [GO_TO_STORE_CHEST] = static () => GotoStoreScreen(StoreTab.Chest),
        [GO_TO_STORE_OFFER] = static () => GotoStoreScreen(StoreTab.Offer),
        [GO_TO_MENU] = static () => Slide(State.MainMenuScreen),
        [GO_TO_1v1] = static () => Play1v1(),
        [GO_TO_1v1_FREE] = static () => Play1v1(FreeStyle),
        [GO_TO_1v1_BW] = static () => Play1v1(BlackAndWhite),
        [GO_TO_2v2] = static () => Play2v2(),
        [GO_TO_2v2_FREE] = static () => Play2v2(FreeStyle),
        [GO_TO_2v2_BW] = static () => Play2v2(BlackAndWhite),
        [GO_TO_COM] = static () => Canvas.OnClickVsComputer(),
        [GO_TO_TRICKSHOT] = MainMenuButtons.OnChallengeClicked,
        [GO_TO_PASS_PLAY] = MainMenuButtons.OnClickPassPlayButton,
        [GO_TO_SANDBOX] = static () => Canvas.OnClickSandbox(),
        [GO_TO_SPIN_WHEEL] = GotoSpinWheel,
        [GO_TO_GOAL] = static () => Canvas.OnDailyGoalsClick(),
        [GO_TO_REFER_EARN] = static () => Canvas.OnReferAndEarnClick(),
        [GO_TO_WATCH_AD] = static () => Slide(State.VideoAdsScreen),
        [GO_TO_FRIEND] = static () => GotoFriends(ScrollViewEnabled.FbFriends),
        [GO_TO_FRIEND_RECENT] = static () => GotoFriends(ScrollViewEnabled.Recent),
        [GO_TO_VIP] = GotoVip,
    };

    /// <summary>Closes the inbox, and goes there.</summary>
    public void GotoInboxNavigation(InboxNavigation target)
    {
        PopupPriority.Instance?.ShowPopup(new(PriorityPanelState.PanelInbox, entry: false, PopupAnimationType.Flash));
        // Without an IntroSceneCanvas no way is taken. A target that isn't in the table yields
        // null and is passed over without an error.
        if (IntroSceneCanvas.GetInstance() != null) Ways.GetValueOrDefault(target)?.Invoke();
    }

    static void GotoSpinWheel()
    {
        // The server is checked before the wheel is asked for; if there is no FreeChips instance,
        // nothing opens.
        if (Needs.Server()) FreeChips.Instance?.SpinWheelClick(argPNS: false);
    }
}
