using static Strivane.Game.Modes.Offline.LocalVsGameStateRunning;

namespace Strivane.Game.Modes.Offline;

/// <summary>The pieces roll; the board shows that by itself.</summary>
public sealed class LocalVsSubStateInLoop() : MatchState((byte)SubState.InLoop);
