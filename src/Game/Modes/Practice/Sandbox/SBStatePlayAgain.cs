namespace Strivane.Game.Modes.Practice;

/// <summary>On to an empty board.</summary>
public sealed class SBStatePlayAgain(SBGameStateMain stateMain) : PracticePlayAgain(stateMain);
