namespace Strivane.Game.Modes.Practice;

/// <summary>
/// The sandbox in use, editing or playing, until the last white or black puck is pocketed. It needs the internet all the while.
/// </summary>
public sealed class SBStateGameRunning : PracticeRunning
{
    readonly SBGameStateMain stateMain;

    public SBStateGameRunning(SBGameStateMain stateMain) : base(stateMain)
    {
        this.stateMain = stateMain;
        SetSteps(
            new SBSubstateWaitingForTurn(),
            new SBSubstateWaitingForShot(stateMain),
            new SBSubstateInLoop(),
            new SBSubstateRulesApplied(this, stateMain),
            new SBSubstateTurnResult(this));
    }

    static string Check => GameManager.Instance.dataManager.appJSONData.pingPong.isOn == 0 ? "Native" : "PingPong";

    public override void Entry()
    {
        base.Entry();
        stateMain.NetWatch.Active = SBGameStateMain.IsTutorialDone;
        stateMain.App.Log.Info($"Init Net Check {Check}");
        stateMain.After(1, ShowSynchScreen);
    }

    public override void Exit()
    {
        base.Exit();
        stateMain.NetWatch.Active = false;
        stateMain.App.Log.Info($"Stop Net Check {Check}");
    }

    void ShowSynchScreen()
    {
        if (!stateMain.NetWatch.Active || stateMain.IsInternetAvailable()) return;
        stateMain.App.Log.Info("Showing screen NoNetwork (ShowSynchScreen) False");
        stateMain.ShowScreen(Screens.ScreenNoInternet);
    }
}

/// <summary>The pieces are at rest, and the match places the striker.</summary>
public sealed class SBSubstateWaitingForTurn() : MatchState((byte)PracticeRunning.SubState.WaitingForTurn);

/// <summary>The player aims, or edits.</summary>
public sealed class SBSubstateWaitingForShot(SBGameStateMain stateMain) : PracticeWaitingForShot(stateMain);

/// <summary>The pieces roll.</summary>
public sealed class SBSubstateInLoop() : MatchState((byte)PracticeRunning.SubState.InLoop);

/// <summary>Counts the pocketed pucks. On the small board they also leave the player's stock.</summary>
public sealed class SBSubstateRulesApplied(SBStateGameRunning stateRunning, SBGameStateMain stateMain)
    : MatchState((byte)PracticeRunning.SubState.RulesApplied)
{
    public override void Entry()
    {
        var used = stateRunning.roundResult!.Earned.Aggregate(new Tally(), static (all, puck) => all.With(puck.tag, 1));
        if (used.Count == 0) return;
        if (stateMain.FtueStateRunning is { } tutorial) tutorial.FTUEActionPerformed(FTUEAction.Pocket);
        else if (!stateMain.IsSmall) SBAnalyticsStats.PucksPocketed19 += used.Count;
        else
        {
            SBAnalyticsStats.PucksPocketed13 += used.Count;
            SandboxAPI.Instance.ConsumePuck(used.White, used.Black, used.Queen);
        }
    }
}

/// <summary>Tells what the shot has brought.</summary>
public sealed class SBSubstateTurnResult(SBStateGameRunning stateRunning) : PracticeTurnResult(stateRunning);
