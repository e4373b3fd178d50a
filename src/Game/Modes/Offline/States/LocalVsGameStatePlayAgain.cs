namespace Strivane.Game.Modes.Offline;

/// <summary>Only marks a match as to be played again; the next match is a new scene.</summary>
public sealed class LocalVsGameStatePlayAgain() : MatchState(GameState.PlayAgain);
