namespace Strivane.Game.Modes.Offline;

/// <summary>Only marks a match as paused; the question whether to leave doesn't pause it.</summary>
public sealed class LocalVsGameStateGameQuit() : MatchState(GameState.Pause);
