using Strivane.Game.Inbox;
using static Strivane.Game.Inbox.InboxNavigation;
using State = Strivane.Game.MainMenuUIPanelState;

namespace Strivane.Game;

// Where the entries lead inside the game. Each way goes by the menu's own entry, with its checks.
public sealed partial class InboxManager
{
    const int BlackAndWhite = 0, FreeStyle = 1, FacebookFriends = 0, RecentPlayers = 3;

    static IntroSceneCanvas Canvas => App.Current.Get<IntroSceneCanvas>();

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
        [GO_TO_FRIEND] = static () => GotoFriends(FacebookFriends),
        [GO_TO_FRIEND_RECENT] = static () => GotoFriends(RecentPlayers),
        [GO_TO_VIP] = GotoVip,
    };

    /// <summary>Closes the inbox, and goes there.</summary>
    public void GotoInboxNavigation(InboxNavigation target)
    {
        PopupPriority.Instance?.ShowPopup(new(PriorityPanelState.PanelInbox, entry: false, PopupAnimationType.Flash));
        if (IntroSceneCanvas.GetInstance() != null) Ways.GetValueOrDefault(target)?.Invoke();
    }

    public static void GotoEquipmentScreen(EquipmentTab tab)
    {
        if (App.Current.Input.Count < 2) PanelEquipment.Open(tab);
    }

    public static void GotoStoreScreen(StoreTab tab)
    {
        if (App.Current.Input.Count > 1) return;
        GameManager.Instance.CurrentStoreTab = tab;
        Slide(State.Store);
    }

    static void Play1v1(int? game = null)
    {
        if (game is { } chosen) App.Current.Settings.Set(Constant.prefasGameTypeOMP, chosen);
        Canvas.OnClick1v1();
    }

    static void Play2v2(int? game = null)
    {
        if (game is { } chosen) App.Current.Settings.Set(Constant.prefasGameTypeTEAMUP, chosen);
        Canvas.Play2v2(IsExitCheck: false);
    }

    static void GotoSpinWheel()
    {
        if (Needs.Server()) FreeChips.Instance?.SpinWheelClick(argPNS: false);
    }

    static void GotoFriends(int list)
    {
        if (Built.Has(State.PVPChallengePanel))
        {
            GameManager.Instance.CurrentScrollViewEnabled = list;
            Slide(State.PVPChallengePanel);
            return;
        }
        GameManager.Instance.isFromInbox = list == RecentPlayers;
        App.Current.Get<UIMainMenuFooter>().OnClickPVP();
    }

    static void GotoVip()
    {
        if (VipTimerHandler.CurrentTimerType != TimerType.PRESENT) Canvas.OnClickVsComputer();
        else if (Profile.loginType != LoginType.GuestLogin) Canvas.OnClickVipLoungeButton();
        else Canvas.OnClick1v1Lobby();
    }

    static void Slide(State panel)
    {
        if (Built.Has(panel)) LoadUnloadOnlineModePannel.GetInstance()?.OnlineTransitionToState(panel, AnimationType.LEFTENTRY);
    }
}
