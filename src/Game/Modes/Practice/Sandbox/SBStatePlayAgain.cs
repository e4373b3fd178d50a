namespace Strivane.Game.Modes.Practice;

/// <summary>Begins anew, with an empty board.</summary>
public sealed class SBStatePlayAgain(SBGameStateMain stateMain) : PracticePlayAgain(stateMain);
