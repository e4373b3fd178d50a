namespace Strivane.Game.Modes.Practice;

/// <summary>Begins another try, at the level that the hub names now.</summary>
public sealed class TsStatePlayAgain(TsGameStateMain stateMain) : PracticePlayAgain(stateMain);
