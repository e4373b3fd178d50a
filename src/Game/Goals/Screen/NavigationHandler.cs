/*
 * Turns a goal's redirect into two things: the type of its button, through GetButtonType, and the
 * action behind it, through SetNavigation. The action comes from a table of delegates, with the
 * main menu for a redirect that has no entry. Ways to the equipment and the store pass through
 * methods that act only while the goals panel is the current one.
 */
using static Strivane.Game.GOALS.GOAL_REDIRECT;
using static Strivane.Game.Shortcuts;
using State = Strivane.Game.MainMenuUIPanelState;

namespace Strivane.Game.GOALS;

/// <summary>Which button a goal has, and where it leads.</summary>
public static class NavigationHandler
{
    /// <summary>
    /// A new redirect needs an entry here, or it leads to the main menu. The lambdas run only when
    /// called, so Canvas is looked up at that moment and not when the table is built.
    /// </summary>
    static readonly Dictionary<GOAL_REDIRECT, Action> ways = new()
    {
        [REDIRECT_TO_PLAY_ONLINE] = static () => Play1v1(),
        [REDIRECT_TO_PLAY_ONLINE_WITH_LOBBY] = static () => Play1v1(),
        [REDIRECT_TO_ONLINE_1_VS_1] = static () => Play1v1(),
        [REDIRECT_TO_ONLINE_1_VS_1_BLACK_WHITE] = static () => Play1v1(BlackAndWhite),
        [REDIRECT_TO_ONLINE_1_VS_1_FREE_STYLE] = static () => Play1v1(FreeStyle),
        [REDIRECT_TO_ONLINE_2_VS_2] = static () => Play2v2(),
        [REDIRECT_TO_ONLINE_2_VS_2_BLACK_WHITE] = static () => Play2v2(BlackAndWhite),
        [REDIRECT_TO_ONLINE_2_VS_2_FREE_STYLE] = static () => Play2v2(FreeStyle),
        [REDIRECT_TO_EQUIPMENT] = static () => EquipmentScreen(EquipmentTab.STRIKER),
        [REDIRECT_TO_EQUIPMENT_STRIKER] = static () => EquipmentScreen(EquipmentTab.STRIKER),
        [REDIRECT_TO_STORE_STRIKER] = static () => EquipmentScreen(EquipmentTab.STRIKER),
        [REDIRECT_TO_EQUIPMENT_PUCK] = static () => EquipmentScreen(EquipmentTab.PUCK),
        [REDIRECT_TO_EQUIPMENT_FRAME] = static () => EquipmentScreen(EquipmentTab.FRAME),
        [REDIRECT_TO_CHEST_HOME] = static () => StoreScreen(StoreTab.Chest),
        [REDIRECT_TO_LOGIN_BUTTON] = static () => Slide(State.GuestLoginScreen),
        [REDIRECT_TO_RECENT_FRIEND] = static () => GotoFriends(ScrollViewEnabled.Recent),
        [REDIRECT_TO_FRIEND] = static () => GotoFriends(ScrollViewEnabled.FbFriends),
        [REDIRECT_TO_WATCH_ADS] = static () => Slide(State.VideoAdsScreen),
        [REDIRECT_TO_COMPUTER_MODE] = static () => Canvas.OnClickVsComputer(),
        [REDIRECT_TO_VIP_COMPUTER_MODE] = GotoVip,
        [REDIRECT_TO_TRICK_SHOTS] = static () => Canvas.OpenOffline(GameMode.None, State.ChallengeModeScreen, alsoFrom: State.Goals),
        [REDIRECT_TO_SANDBOX] = static () => Canvas.OnClickSandbox(),
    };

    /// <summary>
    /// Without a panel instance the left side is null, which equals no state, so the answer is
    /// false.
    /// </summary>
    static bool IsOnGoals => LoadUnloadOnlineModePannel.GetInstance()?._OnlineCurrState == State.Goals;

    /// <summary>
    /// Chosen apart from the table: the store and equipment striker redirects open the same tab,
    /// but the first has an UPGRADE button and the second PLAY.
    /// </summary>
    public static BUTTON_TYPE GetButtonType(GOAL_REDIRECT redirect) => redirect switch
    {
        REDIRECT_TO_LOGIN_BUTTON => BUTTON_TYPE.LOGIN,
        REDIRECT_TO_WATCH_ADS => BUTTON_TYPE.WATCH,
        REDIRECT_TO_STORE_STRIKER => BUTTON_TYPE.UPGRADE,
        _ => BUTTON_TYPE.PLAY,
    };

    public static void SetNavigation(GOAL_REDIRECT redirect)
    {
        // The fallback depends on the entry alone. An equipment or store entry that finds another
        // panel open does nothing, and doesn't go to the main menu either.
        if (ways.TryGetValue(redirect, out var go)) go();
        else Slide(State.MainMenuScreen);
    }

    public static void EquipmentScreen(EquipmentTab tab)
    {
        // For example, REDIRECT_TO_EQUIPMENT_PUCK arrives here with PUCK and goes on only from the
        // goals panel.
        if (IsOnGoals) GotoEquipmentScreen(tab);
    }

    public static void StoreScreen(StoreTab tab)
    {
        if (IsOnGoals) GotoStoreScreen(tab);
    }
}
