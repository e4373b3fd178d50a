/*
 * Takes the player to equipment, store, friends, matches or the VIP lounge. Apart from the
 * equipment tab, which is passed along, the choice of tab, list or game type is stored first, on
 * GameManager or in the settings. Then a handler of IntroSceneCanvas or Slide opens the target.
 */
using State = Strivane.Game.MainMenuUIPanelState;

namespace Strivane.Game;

/// <summary>The ways that news and goals offer into the game. Each goes by the menu's own entry, with its checks.</summary>
static class Shortcuts
{
    public const int BlackAndWhite = 0, FreeStyle = 1;

    public static IntroSceneCanvas Canvas => App.Current.Get<IntroSceneCanvas>();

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

    public static void Play1v1(int? game = null)
    {
        // Null leaves the stored game type as it is.
        if (game is { } chosen) App.Current.Settings.Set(Constant.prefasGameTypeOMP, chosen);
        Canvas.OnClick1v1();
    }

    public static void Play2v2(int? game = null)
    {
        if (game is { } chosen) App.Current.Settings.Set(Constant.prefasGameTypeTEAMUP, chosen);
        Canvas.Play2v2(IsExitCheck: false);
    }

    public static void GotoFriends(ScrollViewEnabled list)
    {
        GameManager.Instance.CurrentScrollViewEnabled = list;
        Slide(State.PVPChallengePanel);
    }

    /// <summary>
    /// The lounge needs both the PRESENT timer and a login above guest; a guest gets the 1v1 lobby
    /// instead.
    /// </summary>
    public static void GotoVip()
    {
        if (VipTimerHandler.CurrentTimerType != TimerType.PRESENT) Canvas.OnClickVsComputer();
        else if (GameManager.Instance.dataManager.PlayerProfileData.loginType > LoginType.GuestLogin) Canvas.OnClickVipLoungeButton();
        else Canvas.OnClick1v1Lobby();
    }

    /// <summary>
    /// Without an instance of the loader, nothing happens.
    /// </summary>
    public static void Slide(State panel) =>
        LoadUnloadOnlineModePannel.GetInstance()?.OnlineTransitionToState(panel, AnimationType.LEFTENTRY);
}
