/*
 * Hands each notice of the judged shot to the HUD, relying on PracticeRunning to set roundResult
 * first.
 */
namespace Strivane.Game.Modes.Practice;

/// <summary>Tells what a shot has brought.</summary>
public abstract class PracticeTurnResult(PracticeRunning stateRunning) : MatchState((byte)PracticeRunning.SubState.TurnResult)
{
    public override void Entry()
    {
        foreach (var outcome in stateRunning.roundResult!.Notices) stateRunning.pGameStateMain.PracticeHud.ShowNotification(0, outcome);
    }
}
