using static Strivane.Game.Modes.Tutorial.TutorialGameStateRunning;

namespace Strivane.Game.Modes.Tutorial;

/// <summary>A step of the tutorial, with what all steps need.</summary>
public abstract class TutorialStep(TutorialGameStateRunning stateRunning, SubState id) : MatchState((byte)id)
{
    protected TutorialGameStateRunning Running => stateRunning;
    protected TutorialGameStateMain Main => stateRunning.pGameStateMain;
    protected TutorialMainHudHandler Hud => Main.hudHandler;
    protected BoardView Board => Main.Board;

    /// <summary>Tells both funnels how far the player has come.</summary>
    internal static void Report(string key)
    {
        GameManager.Instance.firebaseManager.FireFirstTimeFTUE(key);
        GameManager.Instance.firebaseManager.FireGachaFTUE(key);
    }
}
