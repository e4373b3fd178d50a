namespace Strivane.Game.Modes.Practice;

/// <summary>On to another try, at the level that the hub names by now.</summary>
public sealed class TsStatePlayAgain(TsGameStateMain stateMain) : PracticePlayAgain(stateMain);
