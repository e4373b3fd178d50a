using Material.Icons;

namespace Strivane.Game.Modes.Practice;

/// <summary>The question whether to leave a game for one, with a third answer: to begin anew.</summary>
public abstract class PracticeQuitScreen : QuitScreen
{
    readonly PracticeScene mainState;
    readonly QuietButton btnRestart;

    protected PracticeQuitScreen(PracticeScene mainState, string question, string cost)
        : this(mainState, question, cost, new("btnRestart", "_Restart") { Sign = MaterialIconKind.Replay })
    {
    }

    PracticeQuitScreen(PracticeScene mainState, string question, string cost, QuietButton restart)
        : base(mainState, question, cost, restart)
    {
        this.mainState = mainState;
        btnRestart = restart;
        restart.Clicked.Add(this, OnClickRestart);
    }

    /// <summary>Shows or hides the button, together with its row, so that no gap stays.</summary>
    protected void OfferRestart(bool isOffered)
    {
        btnRestart.Active = isOffered;
        btnRestart.Parent!.Active = isOffered;
    }

    void OnClickRestart()
    {
        App.Log.Info($"{GetType().Name}: restart");
        if (!mainState.IsLeft && mainState.currentState == GameState.Running) mainState.ChangeState(GameState.PlayAgain);
    }
}
