/*
 * Stages the sandbox's screens for previews, without a server or a real player. Most previews go
 * through Open, which fills in a profile and prices, loads the sandbox scene, and runs the
 * preview's own action once the scene stands. The menu previews open a panel instead, and the
 * tutorial's last dialog is built directly. The profile, settings and hub are shared and written
 * in place, so a value set by one preview stays until something else sets it.
 */
namespace Strivane.Game.Modes.Practice;

/// <summary>The sandbox, from the menu to the result.</summary>
static class SandboxPreviews
{
    [Preview("sandbox-modes")]
    static Node Modes() => MenuPreviews.Open(MainMenuUIPanelState.SandboxModeSelectPanel);

    [Preview("sandbox-help")]
    static Node Help()
    {
        // The help offers its tutorial button only once the tutorial counts as done, so the
        // setting is written before the panel opens.
        App.Current.Settings.Set(Constant.prefSandboxFtueDone, 1);
        return MenuPreviews.Open(MainMenuUIPanelState.SandboxModeSelectPanel, static _ => SandboxModeSelectPanel.ShowHelp());
    }

    [Preview("sandbox", After = 2.5f)]
    static Node Editor() => Open(static main =>
    {
        Lay(main);
        // Presses on a pile and moves without letting go, so the picture shows a puck still being
        // dragged over the board.
        main.App.Input.Press(0, main.Editor.Piles[1].CanvasMiddle);
        main.App.Input.Move(0, main.Board.ToCanvas(main.Board.ToView(new(2.6f, 2.5f))));
    });

    [Preview("sandbox-layout", After = 2.5f)]
    static Node Layout() => Open(static main => main.Editor.BtnReorderYes(), SandboxMode.Puck9);

    [Preview("sandbox-store", After = 2.5f)]
    static Node Store() => Open(static main => main.Editor.OpenBuyPopup());

    [Preview("sandbox-clear", After = 2.5f)]
    static Node Clear() => Open(static main => Lay(main).Clear.Click());

    [Preview("sandbox-play", After = 2.5f)]
    static Node Play() => Open(static main =>
    {
        Lay(main);
        main.ShowRunningGameScreen();
        main.hudHandler.ShowNotification(0, OutcomeType.QueenNotCovered);
    });

    [Preview("sandbox-quit", After = 2.5f)]
    static Node Quit() => Open(static main => main.ShowQuitGameScreen());

    [Preview("sandbox-no-internet", After = 4.5f)]
    static Node NoInternet() => Open(static main => main.ShowScreen(Screens.ScreenNoInternet));

    [Preview("sandbox-sync", After = 4.5f)]
    static Node Sync() => Open(static main =>
    {
        // One report is left waiting in the settings before the screen opens, so that there is
        // something to be synchronised.
        var unreported = new LocalPuckConsume { reports = [new()] };
        main.App.Settings.Set(Constant.sandboxLocalPucks, Json.Write(unreported));
        main.ShowScreen(Screens.ScreenSyncInProgress);
    });

    [Preview("sandbox-result", After = 6)]
    static Node Result() => Open(static main =>
    {
        main.ShowScreen(Screens.ScreenGameRunning);
        main.Match.Shoot(new(0, 2));
    });

    [Preview("sandbox-tutorial", After = 2.3f)]
    static Node Tutorial() => Open(static _ => { }, isLearnt: false);

    [Preview("sandbox-tutorial-done")]
    static Node TutorialDone() => new SBFTUECompleted(static () => { });

    static SBEditorScreen Lay(SBGameStateMain main)
    {
        foreach (var spot in (Vec2[])[new(-2.8f, 3.1f), new(0.6f, 0.2f), new(3.6f, -1)]) main.Pucks.SpawnPuck(CarromItemTag.W, spot);
        main.Pucks.SpawnPuck(CarromItemTag.B, new(-2, 2.4f));
        main.Editor.Refresh();
        return main.Editor;
    }

    // A preview has no internet. The watch is switched off, so that no screen complains of it.
    static Node Open(Action<SBGameStateMain> then, SandboxMode mode = SandboxMode.Puck6, bool isLearnt = true)
    {
        var app = App.Current;
        var profile = GameManager.Instance.dataManager.PlayerProfileData;
        profile.coins = 12450;
        profile.cash = 86;
        // The stock is short of two white pucks and one black, so at 10 coins or cash each the two
        // colours add 30 to the price of the combined pack.
        profile.sandbox = new() { pucks = new() { white = 4, black = 5 }, remainingTime = 5400 };
        SandboxAPI.Instance.sandboxConfig.d.pucks_rewards_config = new() { wp = 10, bp = 10, qp = 30 };
        SandboxManager.instance.SetTimer();
        GameManager.Instance.sandBoxMode = mode;
        app.Settings.Set(Constant.prefSandboxFtueDone, isLearnt ? 1 : 0);
        app.Scenes.Load(SBGameStateMain.SceneName);
        // The running state switches the watch on as it enters and checks the network one second
        // later. At 0.8 seconds the watch is off before that check, and at 1.2 the preview's
        // action can open screens undisturbed. Both calls need the scene's Instance to exist by
        // then.
        app.Root.After(0.8f, static () => SBGameStateMain.Instance!.NetWatch.Active = false);
        app.Root.After(1.2f, () => then(SBGameStateMain.Instance!));
        return new Node();
    }
}
