namespace Strivane.Game.Modes.Offline;

/// <summary>Explains the hearts of the first match.</summary>
public sealed class FTUEScreenAutomoveInfo(MatchScene scene) : AutomoveInfoScreen(scene);
