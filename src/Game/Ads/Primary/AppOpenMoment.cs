/*
 * Judges from the game's present state whether an advert would interrupt. Suits goes from broad to
 * narrow: what blocks in any scene, then a setting for the sandbox, then, in the main menu alone,
 * the current panel and the popups. IsBusy decides the panels that block only under a condition
 * and looks up the rest in busyPanels.
 */
using Panel = Strivane.Game.MainMenuUIPanelState;
using Queued = Strivane.Game.PriorityPanelState;

namespace Strivane.Game;

/// <summary>Whether an advert may greet the player now: not while he pays, learns, signs in or is waited for.</summary>
static class AppOpenMoment
{
    static readonly SceneState[] busyScenes =
        [SceneState.OMP, SceneState.LOADER, SceneState.TUTORIAL, SceneState.TUTORIALMATCH, SceneState.CHALLENGE];

    static readonly Panel[] busyPanels =
    [
        Panel.SelectLoginScreen, Panel.GuestLoginScreen, Panel.SettingsPanel,
        Panel.PanelPVP, Panel.PanelPrivateRoomCode, Panel.SearchingPlayerPannel, Panel.PanelResume,
        Panel.VideoAdsScreen, Panel.Rs10Panel, Panel.Rs10PurchaseSuccessfull,
        Panel.BlockedPlayer, Panel.PanelBan, Panel.PanelUnban,
    ];

    static readonly Queued[] busyPopups =
    [
        Queued.PanelStrikerOffer, Queued.PanelLimitedTimeOffer, Queued.PanelWeekendOffer,
        Queued.StarterPackPanel, Queued.StarterPackPurchaseSuccessful,
        Queued.PanelResumeGame, Queued.LoginRequiredScreen, Queued.MicrophonePermission,
        Queued.PanelReferAndEarn, Queued.PanelInbox, Queued.RateUs,
    ];

    static GameManager Hub => GameManager.Instance;

    public static bool Suits()
    {
        var scene = GameUtility.GetActiveScene();
        if (Hub.isPanelVdoOn || GachaService.Instance.IsBuyChestPanelOpen || busyScenes.Contains(scene)) return false;
        if (scene == SceneState.SANDBOX && App.Current.Settings.GetInt(Constant.prefSandboxFtueDone) < 1) return false;
        // Panels and popups matter only in the main menu; another scene that has come this far
        // suits.
        if (scene != SceneState.MAINMENU) return true;
        var menu = LoadUnloadOnlineModePannel.GetInstance();
        if (menu == null) return true;
        // Popups are asked about only if the panel isn't busy, and PopupPriority must have its
        // instance by then.
        return !IsBusy(menu._OnlineCurrState) && !busyPopups.Any(PopupPriority.Instance!.CheckForActiveScreen);
    }

    /// <summary>
    /// A panel with its own arm never reaches the list, so adding it to busyPanels changes nothing.
    /// Store is free only on its chest tab: with no current StoreUI the left side is null, which
    /// differs from Chest, so it counts as busy.
    /// </summary>
    static bool IsBusy(Panel panel) => panel switch
    {
        Panel.PVPChallengePanel => Hub.CurrentScrollViewEnabled == ScrollViewEnabled.FbFriends,
        Panel.ChallengeModeScreen => Hub.IsTsRVPowerpUpOpen,
        Panel.Store => StoreUI.Current?.ShownTab != StoreTab.Chest,
        Panel.NewLobby => Hub.ompGameType.IsVip,
        _ => busyPanels.Contains(panel),
    };
}
