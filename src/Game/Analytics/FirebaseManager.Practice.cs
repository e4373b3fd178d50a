/*
 * Turns trick-shot and sandbox actions into analytics reports, by filling a text from
 * FirebaseConstants and handing it with a form from EventForms to the class's reporting helpers.
 * Trick-shot level events use ReportIfUp and leave no trace before the service has started; the
 * other events use Report, which still writes the log and capture lines then. Neither helper
 * queues, so an event raised too early isn't sent later.
 */
using static Strivane.Game.EventForms;
using static Strivane.Game.FirebaseConstants;

namespace Strivane.Game;

// Trick shots and the sandbox.
public sealed partial class FirebaseManager
{
    // The first three count levels from 1, the other two report the number as it comes.
    public void FireTrickShotStartEvent(int level) => ReportIfUp(TrickShot, Fill(trickShotStartKey, level + 1));
    public void FireTrickShotUnlockEvent(int level) => ReportIfUp(TrickShot, Fill(trickShotUnlockKey, level + 1));
    public void FireTrickShotPlayAgainEvent(int level) => ReportIfUp(TrickShot, Fill(trickShotPlayAgainKey, level + 1));
    public void FireTrickShotLevelEnd(int level) => ReportIfUp(TrickShotEnd, Fill(trickShotLevelEnd, level));
    public void FireTrickShotLevelFailed(int level) => ReportIfUp(TrickShotEnd, Fill(trickShotLevelFailed, level));
    public void FireTrickshotEvent(string key) => Report(TrickShotStep, key);

    public void FireSandboxEvent(string key) => Report(SandboxStep, key);
    public void FireSandboxFirstGame(bool is13Puck) => Report(SandboxStep, Fill(keySandboxFirstGame, Pucks(is13Puck)));
    public void FireSandboxPromoCompModeEvent() => Report(SandboxStep, "practice_popup_shown");

    public void FireSandboxViaCompModeEvent(string result) =>
        Report(SandboxStep, result == "" ? "practice_popup_play_tap" : Fill(keySandboxViaComp, result));

    public void FireSandboxAddPuck(int colour, bool is13Puck)
    {
        // A colour outside 0 to 2 gives null, and then nothing is reported or logged.
        string? puck = colour switch { 0 => "white", 1 => "black", 2 => "queen", _ => null };
        if (puck != null) Report(SandboxStep, Fill(keySandboxAddedPuck, puck, Pucks(is13Puck)));
    }

    public void FireSandboxFtue(bool is13Puck, SandboxFtueState state)
    {
        // A number cast to the enum may match no member; IsDefined keeps such a state out of the
        // key.
        if (Enum.IsDefined(state)) Report(SandboxStep, Fill(keySandboxFtue, Pucks(is13Puck), Lower(state)));
        else App.Log.Info("ANALYTICS: Failed to parse sandbox FTUE state");
    }

    static string Pucks(bool is13Puck) => is13Puck ? "13" : "19";
}
