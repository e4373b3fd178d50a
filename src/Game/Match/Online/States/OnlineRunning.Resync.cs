namespace Strivane.Game;

// Back in step with the server: whenever a record may have been missed, the present one is asked for.
// After a lost line that happens behind a screen that says so.
public abstract partial class OnlineRunning
{
    const float FirstCheck = 1;

    /// <summary>A running match has a clock that speaks every second; a shot and its judgement take less than this.</summary>
    const float LongestSilence = 9;

    /// <summary>How long the answer to a request may take before it is asked for again.</summary>
    const float LongestAnswer = 3;

    /// <summary>The clock of a turn that the server has only just begun anew speaks within this time.</summary>
    const float ClockDelay = 2;

    Delayed? silence;

    /// <summary>The line is back, and the server's answer isn't there yet.</summary>
    public bool isWaitingForGameSync { get; private set; }

    bool LacksStriker => pGame.Record.turnNo == turnNo && WaitingForShot is { isUserTurn: true, isStrikerEnabled: false };

    bool IsConnected => pGame.IsInternetAvailable() && pGame.IsSocketAvailable();

    /// <summary>A record of my own turn has come after a lost line, and its clock doesn't speak.</summary>
    protected virtual void OnStrikerNotEnabled() { }

    protected virtual void OnConnectedReceived()
    {
        if (pGame.Record.IsEnded) return;
        isWaitingForGameSync = true;
        AskForRecord();
        ShowSynchScreen(0);
    }

    protected virtual void OnDisconnected()
    {
        Match.Cut();
        ShowSynchScreen(0);
    }

    /// <summary>The screen that says why the match can't go on. With a delay it is a check, which shows nothing if all is well.</summary>
    public void ShowSynchScreen(float delay) => Owner.After(delay, () =>
    {
        var isCheck = delay > 0;
        var isInStep = IsConnected && (isCheck || !isWaitingForGameSync);
        if (pGame.Record.IsEnded || isInStep) return;
        var hasLine = isCheck ? pGame.IsInternetAvailable() : IsConnected;
        var screen = hasLine ? Screens.ScreenSyncInProgress : Screens.ScreenNoInternet;
        pGame.App.Log.Info($"{screen} is shown; internet: {pGame.IsInternetAvailable()}");
        pGame.ShowScreen(screen);
    });

    void KeepInStep()
    {
        Events.Connected.onReceived.Add(Owner, OnConnectedReceived);
        Events.Disconnected.onReceived.Add(Owner, OnDisconnected);
        Events.GameTimer.onReceived.Add(Owner, OnClockHeard);
        Match.FellBehind += AskForRecord;
        // Nobody has listened between the join record and this moment.
        AskForRecord();
        ShowSynchScreen(FirstCheck);
    }

    void AskForRecord()
    {
        if (!Owner.Alive || pGame.Record.IsEnded) return;
        Events.GetGameSync.Emit(pGame.Record._id, pGame.Record.turnNo);
        ExpectWord(LongestAnswer);
    }

    void ExpectWord(float within)
    {
        silence?.Cancel();
        silence = Owner.After(within, AskForRecord);
    }

    void OnClockHeard()
    {
        if (!isWaitingForGameSync && Events.GameTimer.data.turnNo <= pGame.Record.turnNo) ExpectWord(LongestSilence);
    }

    void OnInStepAgain()
    {
        ExpectWord(LongestSilence);
        if (pGame.pScreenController.currScreen is Screens.ScreenSyncInProgress or Screens.ScreenNoInternet)
            pGame.pScreenController.GoNext(Screens.ScreenGameRunning, ScreenLoadType.HIDE_PREV_KEEP_FLAG_PREV);
        if (!isWaitingForGameSync) return;
        isWaitingForGameSync = false;
        Match.Engine.carromCustomPhyConfig = pGame.PhysicsOf(pGame.Record.pyValues);
        Match.Engine.ApplyCustomConfig();
        SelectStrikerPhysics();
        if (!LacksStriker) return;
        Owner.After(ClockDelay, () =>
        {
            if (LacksStriker && !isWaitingForGameSync) OnStrikerNotEnabled();
        });
    }
}
