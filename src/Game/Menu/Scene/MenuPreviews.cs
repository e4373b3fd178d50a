/*
 * Builds menu scenes filled with sample data, one for each named preview. The methods all go
 * through Open, which writes a sample player into the shared GameManager, creates a MenuScene and
 * schedules the panel change for shortly after. What a preview needs beyond that goes into the
 * then callback, which gets the canvas once the panel has been asked for, or is set before Open is
 * called.
 */
namespace Strivane.Game;

/// <summary>The panels of the main menu, each in its place.</summary>
static class MenuPreviews
{
    [Preview("menu")]
    static Node Menu() => Open(MainMenuUIPanelState.MainMenuScreen);

    /// <summary>A player without a connection has tapped a tile, in winter.</summary>
    [Preview("menu-waiting")]
    static Node Waiting() => Open(MainMenuUIPanelState.MainMenuScreen, then: static menu =>
    {
        // WaitOf picks this same call when the VIP button finds no server, so the waiting tile can
        // be seen without losing a connection.
        MainMenuButtons.Instance!.DeactivateVipBtn();
        menu.OnSnowEffect();
    });

    /// <summary>What a newcomer has yet to unlock, with the third page turned up.</summary>
    [Preview("menu-locked")]
    static Node Locked() => Open(MainMenuUIPanelState.MainMenuScreen, then: static menu =>
    {
        // Open has already written level 12, so the level is lowered here and SetUI called after
        // it; in the other order the buttons would be set up for level 12.
        GameManager.Instance.dataManager.PlayerProfileData.level = 1;
        MainMenuButtons.Instance!.SetUI();
        menu.FindDown<CreateMainMenu>()!.ScrollToPage(2);
    });

    [Preview("menu-reward", After = 0.9f)]
    static Node Reward() => Open(MainMenuUIPanelState.MainMenuScreen, static _ => CoinAnimator.Instance.FlyReward(new(300, 700), 2000, 20));

    [Preview("menu-older-footer")]
    static Node OlderFooter() => Open(MainMenuUIPanelState.MainMenuScreen, then: static menu =>
    {
        ItroGameController.GetInstance()!.uiMainMenuFooter.Active = false;
        menu.AddAbove(new UIFooter());
    });

    [Preview("rules")]
    static Node Rules() => Open(MainMenuUIPanelState.InfoPanel);

    [Preview("rules-sandbox")]
    static Node SandboxRules() => Open(MainMenuUIPanelState.InfoPanel, static menu => menu.FindDown<InfoScreen>()!.OnSandboxClicked());

    [Preview("rules-teams")]
    static Node TeamRules() => Open(MainMenuUIPanelState.InfoPanel, static menu => menu.FindDown<InfoScreen>()!.OnClickMoreInfo(true));

    [Preview("menu-quit")]
    static Node Quit() => Open(MainMenuUIPanelState.PanelQuit);

    [Preview("setup")]
    static Node Setup() => Open(MainMenuUIPanelState.GameTypePannel);

    [Preview("setup-free")]
    static Node FreeStyle()
    {
        // Both values are set before Open, whose callback opens the panel only later, so they are
        // in place by then.
        App.Current.Settings.Set(Constant.prefasGameTypeCOM, 1);
        GameProperties.ComputerLevel = 4;
        return Open(MainMenuUIPanelState.GameTypePannel);
    }

    [Preview("setup-info")]
    static Node Info() => Open(MainMenuUIPanelState.GameTypePannel, static menu => menu.panelTypeInfo.Active = true);

    [Preview("names")]
    static Node Names()
    {
        GameProperties.LocalPlayer1Name = "Mira";
        GameProperties.LocalPlayer2Name = "Finn";
        return Open(MainMenuUIPanelState.EnterNamePannel);
    }

    /// <summary>
    /// Runs before ahead of the panel change and then after it, so then can search the canvas for
    /// nodes of the new panel.
    /// </summary>
    internal static Node Open(MainMenuUIPanelState panel, Action<IntroSceneCanvas>? then = null, Action? before = null)
    {
        var hub = GameManager.Instance;
        var profile = GameManager.Instance.dataManager.PlayerProfileData;
        profile.s_name = "Mira";
        profile.s_profile = "0";
        profile.level = 12;
        profile.coins = 12450;
        profile.cash = 86;
        profile.goalsReached = [true, true, true, false, false];
        hub.isGameRunning = hub.isFetchedEquipment = hub.isFetchedStarterPack = true;
        var menu = new MenuScene();
        // The delay lets the caller receive the returned menu first; the callback looks up the
        // navigator and the canvas through their GetInstance methods and takes neither to be null.
        menu.After(0.05f, () =>
        {
            before?.Invoke();
            LoadUnloadOnlineModePannel.GetInstance()!.OnlineTransitionToState(panel, isblackBgOn: false, argFlash: true);
            then?.Invoke(IntroSceneCanvas.GetInstance()!);
        });
        return menu;
    }
}
