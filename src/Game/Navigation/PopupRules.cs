/*
 * Decides whether a waiting popup request may open, from the scene, the menu panel and a few game
 * flags, all read afresh at each call. PopupPriority rates its whole queue this way and opens the
 * first request that gets 0. If none does, it looks again after the smallest wait, so 1 and 0.5
 * give 0.5.
 */
using Panel = Strivane.Game.MainMenuUIPanelState;
using State = Strivane.Game.PriorityPanelState;

namespace Strivane.Game;

/// <summary>When a popup would disturb, and for how long it then steps back.</summary>
static class PopupRules
{
    static readonly HashSet<Panel> undisturbed = [Panel.SelectLoginScreen, Panel.SearchingPlayerPannel, Panel.ChallengeModeScreen];

    static readonly HashSet<State> onMainScreenOnly =
        [State.PanelWeekendOffer, State.HardUpdatePanel, State.PanelUpdate, State.PanelReferAndEarnReward];

    // It can't be closed, and a match that needs no server may be played to its end first.
    static readonly HashSet<State> inMenuOnly = [State.PanelAuthorization];

    static readonly HashSet<State> onMainScreenOrInStore = [State.PanelEveryDayOfferReward, State.PanelPurchaseSuccessful];

    static readonly HashSet<State> notWhileResuming = [State.SpinWheel, State.PanelStrikerOffer, State.LevelUpAnimCanvas];

    /// <summary>
    /// Only the popup closed last counts, so closing another one ends this hold early.
    /// </summary>
    static readonly HashSet<State> notRightAfterDailyReward = [State.SpinWheel, State.PanelStrikerOffer];

    /// <summary>Seconds until the request is worth another look; 0 when it may open now.</summary>
    public static float Wait(PopupData request, PopupPriority queue)
    {
        var popup = request.state;
        if (popup == State.PanelAccountDeleted) return 0;
        // Null without a navigator: popups bound to the main screen then wait, while the
        // undisturbed panels hold nothing back.
        var panel = LoadUnloadOnlineModePannel.GetInstance()?._OnlineCurrState;
        // Flash skips only this scene check; the conditions below still apply to it.
        if (request.popupAnimationType != PopupAnimationType.Flash && SceneHolds(popup, panel)) return 1;
        return (inMenuOnly.Contains(popup) && !GameUtility.IsInMenu)
            || (onMainScreenOnly.Contains(popup) && panel != Panel.MainMenuScreen)
            || (onMainScreenOrInStore.Contains(popup) && panel is not (Panel.MainMenuScreen or Panel.Store))
            || (notWhileResuming.Contains(popup) && GameManager.Instance.isInResumeFlow)
            || (popup == State.PanelUpdate && HeaderNotificationManager.Instance.AcceptBtnClicked)
            || (popup == State.PanelStrikerOffer && ViewManager.GetEnabledView() != null)
            || (notRightAfterDailyReward.Contains(popup) && queue.HasJustClosed(State.DailyReward_V2)) ? 0.5f : 0;
    }

    /// <summary>
    /// In a tutorial even PanelServerLost waits, unless it comes with Flash.
    /// </summary>
    static bool SceneHolds(State popup, Panel? panel) => GameUtility.GetActiveScene() switch
    {
        SceneState.TUTORIAL => true,
        SceneState.CHALLENGE or SceneState.OMP => popup != State.BankruptPanel,
        SceneState.MAINMENU => popup != State.PanelServerLost && panel is { } shown && undisturbed.Contains(shown),
        _ => false,
    };
}
