/*
 * Builds a menu scene for each named preview and moves it to one panel through Open. Values set
 * beforehand are in place when the panel opens; changes to the panel itself go into the callback,
 * which runs after the transition.
 */
namespace Strivane.Game;

/// <summary>The panels of the main menu, each in its place.</summary>
static class MenuPreviews
{
    [Preview("menu")]
    static Node Menu() => Open(MainMenuUIPanelState.MainMenuScreen);

    [Preview("menu-quit")]
    static Node Quit() => Open(MainMenuUIPanelState.PanelQuit);

    [Preview("setup")]
    static Node Setup() => Open(MainMenuUIPanelState.GameTypePannel);

    [Preview("setup-free")]
    static Node FreeStyle()
    {
        App.Current.Settings.Set(Constant.prefasGameTypeCOM, 1);
        App.Current.Settings.Set(Constant.prefasUserAILevelSelection, 4);
        return Open(MainMenuUIPanelState.GameTypePannel);
    }

    [Preview("setup-info")]
    static Node Info() => Open(MainMenuUIPanelState.GameTypePannel, static menu => menu.panelTypeInfo.Active = true);

    [Preview("names")]
    static Node Names()
    {
        (GameProperties.LocalPlayer1Name, GameProperties.LocalPlayer2Name) = ("Mira", "Finn");
        return Open(MainMenuUIPanelState.EnterNamePannel);
    }

    static Node Open(MainMenuUIPanelState panel, Action<IntroSceneCanvas>? then = null)
    {
        var menu = new MenuScene();
        // The scene is returned first and switches panels 0.05 seconds later. Both instances must
        // exist by then, as neither is checked for null.
        menu.After(0.05f, () =>
        {
            LoadUnloadOnlineModePannel.GetInstance()!.OnlineTransitionToState(panel, isblackBgOn: false, argFlash: true);
            then?.Invoke(IntroSceneCanvas.GetInstance()!);
        });
        return menu;
    }
}
