/*
 * Stages the trick shot screens for previews, each in a fixed situation. The list previews go
 * through List, and most match previews through Play; both first call Progress, which overwrites
 * the hub's player data with sample values. Play loads the scene and runs its callback 3 seconds
 * later, so a preview's After has to exceed 3 for the callback's effect to be seen.
 */
using System.Numerics;

namespace Strivane.Game.Modes.Practice;

/// <summary>The trick shots, from the list to the result.</summary>
static class TrickShotPreviews
{
    [Preview("trick-levels")]
    static Node Levels() => List();

    [Preview("trick-levels-hint")]
    static Node FirstTime() => MenuPreviews.Open(MainMenuUIPanelState.ChallengeModeScreen);

    [Preview("trick-levels-locked")]
    static Node Locked() => List(static list => list.Choose(29));

    [Preview("trick-levels-aimer")]
    static Node Aimer() => List(static list => list.FindDown<AimerOffer>()!.Open(11));

    [Preview("trick-rewards")]
    static Node Rewards() => List(OpenRewards);

    [Preview("trick-rewards-collected")]
    static Node Collected() => List(static list =>
    {
        OpenRewards(list);
        list.FindDown<TrickshotRewardPanel>()!.ShowClaimPanel(150);
    });

    [Preview("trick-rewards-offline")]
    static Node Offline() => List(static list =>
    {
        OpenRewards(list);
        list.FindDown<TsNoInternet>()!.Active = true;
    });

    [Preview("trick-start", After = 1.6f)]
    static Node Banner() => Play(1, static _ => { });

    [Preview("trick-hint")]
    static Node Hint()
    {
        App.Current.Scenes.Load(TsGameStateMain.SceneName);
        return new Node();
    }

    [Preview("trick-match", After = 4)]
    static Node Aiming() => Play(15, static main =>
    {
        var board = main.Board;
        var at = board.GetCanvasPosition(board.Engine.turnHandler.currentStriker);
        main.App.Input.Press(0, at);
        // The press is moved but not released, so the aim is still held when the picture is taken.
        main.App.Input.Move(0, board.ToCanvas(board.ToLocal(at) + new Vector2(0.6f, -1.4f) * board.Unit));
        main.hudHandler.ShowQueenRelatedMsg("Queen not covered", 0, isBad: true);
    });

    [Preview("trick-quit", After = 4)]
    static Node Quit() => Play(11, static main => main.ShowQuitGameScreen());

    [Preview("trick-aimer-unlocked", After = 3.5f)]
    static Node AimerUnlocked()
    {
        var shown = Play(6, static _ => { });
        // Must come after Play, whose call to Progress sets the lock to 1.
        GameProperties.TsPwrLock = 0;
        return shown;
    }

    [Preview("trick-store", After = 4)]
    static Node Store() => Play(11, OpenStore);

    [Preview("trick-store-countdown", After = 4.6f)]
    static Node Countdown() => Play(11, static main =>
    {
        OpenStore(main);
        main.pScreenController.onBackKey.Raise();
    });

    /// <summary>
    /// The status is set at 3 seconds and the result waits another 2, so it appears at about 5. The
    /// last of three stars needs some 1.25 more, which 6.5 leaves room for.
    /// </summary>
    [Preview("trick-result", After = 6.5f)]
    static Node Rewarded() => Play(15, static main => main.hudHandler.currentRunningStatus = GameRuningStatus.Completed);

    /// <summary>
    /// Nobody shoots, so the level fails when its clock runs out. After must cover that time and
    /// the delay before the result.
    /// </summary>
    [Preview("trick-result-failed", After = 29)]
    static Node Failed() => Play(10, static _ => { });

    static void OpenStore(TsGameStateMain main)
    {
        PowerUpShopPreviews.Stock();
        main.ShowScreen(Screens.ScreenPowerupStore);
    }

    static void OpenRewards(ChallengeModeScreen list) => list.Find<Button>("Column/Total/btnCollect")!.Click();

    static Node List(Action<ChallengeModeScreen>? then = null)
    {
        Progress();
        return MenuPreviews.Open(MainMenuUIPanelState.ChallengeModeScreen, _ => then?.Invoke(ChallengeModeScreen.GetInstance()!));
    }

    static Node Play(int level, Action<TsGameStateMain> then)
    {
        Progress();
        // Previews name levels from 1 and the hub counts from 0, so 15 becomes 14.
        GameManager.Instance.currentLevelNumber = level - 1;
        App.Current.Scenes.Load(TsGameStateMain.SceneName);
        App.Current.Root.After(3, () => then(TsGameStateMain.Instance!));
        // The loaded scene is what is to be seen, so the node returned is empty.
        return new Node();
    }

    static void Progress()
    {
        var data = GameManager.Instance.dataManager;
        var profile = GameManager.Instance.dataManager.PlayerProfileData;
        data.tsCompletedLevels.data = [2, 1, 2, 1, 3, 1, 1, 2, 1, 3];
        profile._id = "Mira";
        profile.coins = 12450;
        profile.cash = 86;
        // Levels 5 and 10 match the two 3s in the list above, the fifth and the tenth. Only 5 is
        // among the claimed ones below, which leaves 10 open. Change the three lists together.
        profile.tsLevel = [5, 10];
        profile.claimTsLevelReward = [5];
        profile.powerUps.laser_line = 2;
        GameProperties.TsPwrLock = 1;
    }
}
